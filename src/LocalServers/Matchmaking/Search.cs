using MonsterFive.Engine;

namespace MonsterFive.LocalServers;

/// <summary>A player's search for a battle.</summary>
internal sealed class Search
{
    /// <summary>Real seconds after which a game that no longer asks has given up.</summary>
    public const double PollTimeout = 15;

    /// <summary>The same once there is an opponent: a slow machine cannot ask while it loads the arena.</summary>
    private const double LoadTimeout = 60;

    public required string Ticket { get; init; }

    public required string PlayerId { get; init; }

    /// <summary>The accepted challenge for whose other side the player searches; none for an open search.</summary>
    public required AcceptedChallenge? Challenge { get; init; }

    /// <summary>The other side of the challenge.</summary>
    public MatchMakingPlayerData? Friend { get; init; }

    /// <summary>When the player gets a bot, by the real clock; never without bots.</summary>
    public required double BotDeadline { get; init; }

    /// <summary>The step of the tutorial that the player is at; its opponent comes at once, and no other.</summary>
    public TutorialStep.WinBattle? Tutorial { get; init; }

    /// <summary>When the game last asked, by the real clock.</summary>
    public double LastAsked { get; set; }

    public bool IsAbandoned => Clock.RealTime - LastAsked > (Match == null ? PollTimeout : LoadTimeout);

    /// <summary>The game must hear at least once that it has to wait.</summary>
    public bool HasWaited { get; set; }

    public Match? Match { get; set; }
}
