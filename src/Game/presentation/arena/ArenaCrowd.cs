using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Who watches in an arena from beyond its floor.</summary>
/// <param name="Races">Up to four, and at least three where two rows stand.</param>
/// <param name="Haze">The colour of the air before them, and by its alpha how much of them it hides.</param>
/// <param name="Stands">
/// Where they stand: x, z, width and depth, as the first team sees it; the other team sees the same from its side. The first stands at
/// x. Behind the fight, from x -4 to 2.5, nobody does.
/// </param>
public sealed record ArenaCrowd(int[] Races, Color Haze, Rect[] Stands)
{
    /// <summary>How high they hop, as a share of their height.</summary>
    public float Hop { get; init; } = 0.12f;

    /// <summary>Two of them walk around it.</summary>
    public Rect? Walk { get; init; }
}
