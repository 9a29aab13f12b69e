namespace MonsterFive.LocalServers;

/// <summary>One side of an arranged battle.</summary>
internal sealed class Contestant
{
    private volatile bool _hasJoined;
    private volatile bool _hasLeft;

    /// <summary>As the other side sees it.</summary>
    public required MatchMakingPlayerData Player { get; init; }

    public required MonsterTeamInBattle Team { get; init; }

    /// <summary>Lets the player's game in; none for a bot.</summary>
    public string? Ticket { get; init; }

    /// <summary>Seconds that a bot waits longer than usual before each action.</summary>
    public float Hesitation { get; init; }

    /// <summary>Written by the battle thread, read by the matchmaker.</summary>
    public bool HasJoined
    {
        get => _hasJoined;
        set => _hasJoined = value;
    }

    /// <summary>The player has begun another battle and may not come back. Written by the matchmaker, read by the battle thread.</summary>
    public bool HasLeft
    {
        get => _hasLeft;
        set => _hasLeft = value;
    }
}
