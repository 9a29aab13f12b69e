namespace MonsterFive.LocalServers;

/// <summary>A player's search for a battle.</summary>
internal sealed class Search
{
    public required string Ticket { get; init; }

    public required string PlayerId { get; init; }

    /// <summary>Friends who search for each other share one; empty for an open search.</summary>
    public required string PartyPass { get; init; }

    /// <summary>When the player gets a bot, by the real clock; never without bots.</summary>
    public required double BotDeadline { get; init; }

    /// <summary>After an accepted challenge, the only opponent allowed. The party pass proves nothing: it is the challenger's public id.</summary>
    public AgreedOpponent? AgreedOpponent { get; init; }

    /// <summary>The bot that has accepted the player's challenge; it is the opponent at once.</summary>
    public string? ChallengedBot => AgreedOpponent is { IsBot: true } bot ? bot.Id : null;

    /// <summary>The step of the tutorial that the player is at; its opponent comes at once, and no other.</summary>
    public TutorialStep.WinBattle? Tutorial { get; init; }

    /// <summary>When the game last asked, by the real clock.</summary>
    public double LastAsked { get; set; }

    /// <summary>The game must hear at least once that it has to wait.</summary>
    public bool HasWaited { get; set; }

    public Match? Match { get; set; }

    public bool Allows(string opponentId) => Tutorial == null && (AgreedOpponent == null || AgreedOpponent.Id == opponentId);
}
