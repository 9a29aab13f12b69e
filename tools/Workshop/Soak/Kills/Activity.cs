namespace MonsterFive.Workshop;

/// <summary>What a game is doing when it is killed.</summary>
internal enum Activity
{
    Launch,
    Menu,
    Battle,
    Result,
    Chests,
    Eggs,
    Shop,
    Editor,

    /// <summary>Has a run of its own, since it needs a new player.</summary>
    Tutorial,
}
