namespace MonsterFive.LocalServers;

/// <summary>A battle as the matchmaker has arranged it.</summary>
internal sealed class Match(string arenaId, Contestant first, Contestant second)
{
    private volatile bool _isOver;

    public string Id { get; } = Guid.NewGuid().ToString("N");

    public string ArenaId => arenaId;

    public IReadOnlyList<Contestant> Contestants { get; } = [first, second];

    /// <summary>The step of the tutorial for which the first contestant fights; none for a normal battle.</summary>
    public TutorialStep.WinBattle? Tutorial { get; init; }

    /// <summary>Written by the battle thread, read by the matchmaker.</summary>
    public bool IsOver
    {
        get => _isOver;
        set => _isOver = value;
    }
}
