namespace MonsterFive;

/// <summary>What the tutorial's states report to their machine, and its transitions wait for.</summary>
public static class TutorialFlags
{
    public const string Done = "Done";

    /// <summary>A second goal. Unlike the others, entering a state does not clear it.</summary>
    public const string Done2 = "Done2";
    public const string Accept = "Accept";
    public const string Cancel = "Cancel";

    /// <summary>The player has left the screen that the state needs.</summary>
    public const string Cancel2 = "Cancel2";

    /// <summary>The step runs in an arena.</summary>
    public const string Battle = "Battle";

    /// <summary>The step runs in the menu.</summary>
    public const string Menu = "Menu";
}
