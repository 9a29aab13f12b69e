using MonsterFive.LocalServers;

namespace MonsterFive.Workshop;

/// <summary>One side of a battle.</summary>
/// <param name="Play">Makes who plays it; without one it is a bot.</param>
internal sealed record Side(MonsterTeamInBattle Team, Func<Fighter, Strategy>? Play = null);
