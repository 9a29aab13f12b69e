using MonsterFive.LocalServers;

namespace MonsterFive.Workshop;

internal enum SoakOpponent
{
    Bot,
    Stranger,
    Friend,
}

/// <summary>What a soak's client is to play, and where.</summary>
internal sealed record SoakOrder
{
    public int Rounds { get; init; }

    /// <summary>How many times faster than real time.</summary>
    public int Speed { get; init; }

    public SoakOpponent Opponent { get; init; }

    /// <summary>Among the clients, from 0. It chooses the arena.</summary>
    public int Number { get; init; }

    public ServerPorts Ports { get; init; }

    public string StorePath { get; init; }
}
