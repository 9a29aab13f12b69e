namespace MonsterFive.LocalServers;

/// <summary>A battle as the matchmaker has arranged it.</summary>
internal sealed class Match(string arenaId, Contestant first, Contestant second)
{
    private volatile bool _isOver;

    public string Id { get; } = Guid.NewGuid().ToString("N");

    public string ArenaId => arenaId;

    public IReadOnlyList<Contestant> Contestants { get; } = [first, second];

    /// <summary>Written by the battle thread, read by the matchmaker.</summary>
    public bool IsOver
    {
        get => _isOver;
        set => _isOver = value;
    }
}
