namespace MonsterFive.Engine;

/// <summary>The part of the frame that makes its picture.</summary>
internal static class Drawing
{
    private static readonly DrawList List = new();

    public static void Step()
    {
        if (!Window.IsOpen)
            return;
        World.DrawPreviews();
        List.Begin(View.Canvas);
        World.Draw(List);
        Canvases.Draw(List);
        Window.Draw(List);
    }
}
