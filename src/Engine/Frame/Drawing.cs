namespace MonsterFive.Engine;

/// <summary>The drawing step of the frame.</summary>
internal static class Drawing
{
    private static readonly DrawList List = new();

    /// <summary>Drawn frames, with the one that is being drawn.</summary>
    public static long FrameCount { get; private set; }

    public static void Step()
    {
        if (!Window.IsOpen || Application.IsPaused)
            return;
        FrameCount++;
        World.DrawPreviews();
        List.Begin(View.Canvas);
        if (!Canvases.IsWorldHidden)
            World.Draw(List);
        Canvases.Draw(List);
        Window.Draw(List);
        TexturePages.FreeUnseen();
    }
}
