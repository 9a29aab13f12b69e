namespace MonsterFive.LocalServers;

/// <summary>The other side of an accepted challenge.</summary>
internal sealed record AgreedOpponent(string Id, bool IsBot);
