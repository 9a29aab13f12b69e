namespace MonsterFive;

/// <summary>The sorting order of the canvases. The home screen and the battle's HUD are 0.</summary>
public static class CanvasOrder
{
    public const int Popups = 1;
    public const int TutorialShade = 2;
    public const int TutorialHighlight = 3;
    public const int TutorialHints = 4;
    public const int Toasts = 5;
    public const int Matchmaking = 6;
    public const int Loading = 7;
    public const int Alerts = 8;
}
