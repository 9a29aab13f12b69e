namespace MonsterFive.Engine;

/// <summary>The part of the frame that makes its picture.</summary>
internal static class Drawing
{
    private static readonly DrawList List = new();

    public static void Step()
    {
        if (!Window.IsOpen)
            return;
        List.Begin(View.Canvas);
        Canvases.Draw(List);
        Window.Draw(List);
    }
}
