namespace MonsterFive.Engine;

/// <summary>The drawing step of the frame.</summary>
internal static class Drawing
{
    private static readonly DrawList List = new();

    public static void Step()
    {
        if (!Window.IsOpen || Application.IsPaused)
            return;
        World.DrawPreviews();
        List.Begin(View.Canvas);
        if (!Canvases.IsWorldHidden)
            World.Draw(List);
        Canvases.Draw(List);
        Window.Draw(List);
    }
}
