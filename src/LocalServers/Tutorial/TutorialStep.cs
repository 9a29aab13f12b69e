namespace MonsterFive.LocalServers;

/// <summary>What a player has to do to get on in the tutorial.</summary>
internal abstract record TutorialStep
{
    public sealed record ChooseStarter : TutorialStep;

    /// <param name="Races">The professor's monsters, in the order in which they fight.</param>
    /// <param name="Level">Of all his monsters.</param>
    /// <param name="ChestName">What the winner gets.</param>
    public sealed record WinBattle(Lesson Lesson, string[] Races, int Level, string ChestName) : TutorialStep;

    public sealed record OpenChest(string ChestName) : TutorialStep;

    public sealed record LevelUp : TutorialStep;

    public sealed record OpenEgg(int EggId) : TutorialStep;

    public sealed record ChooseName : TutorialStep;

    public sealed record ChooseAvatar : TutorialStep;
}

/// <summary>What the game stops a tutorial battle for, to explain it.</summary>
internal enum Lesson
{
    None,
    Skill,
    ChangeAndDodge,
}
