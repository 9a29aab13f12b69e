using MonsterFive.LocalServers;

namespace MonsterFive.Workshop;

/// <summary>One side of a battle.</summary>
/// <param name="Play">Makes who plays it; without one it is a bot.</param>
internal sealed record Side(MonsterTeamInBattle Team, Func<Fighter, Strategy>? Play = null)
{
    /// <summary>Seconds that a bot waits longer than usual before each action.</summary>
    public float Hesitation { get; init; }
}
