namespace MonsterFive.LocalServers;

/// <summary>One side of an arranged battle.</summary>
internal sealed class Contestant
{
    private volatile bool _hasJoined;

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
}
