/*
 * Holds the data from which Arena builds the battle scenes. Arena.Register makes one scene for
 * each entry of All, and the Id is part of both the scene's address and its pictures' addresses,
 * so a new theme needs pictures under the same Id. Props and crowd are built twice, the second
 * time turned by 180 degrees, so one list of places serves both teams.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The look of one arena.</summary>
/// <param name="Id">Names its pictures and its scene.</param>
/// <param name="Ground">Colour of the ground around the floor.</param>
public sealed record ArenaTheme(string Id, Color Ground, ArenaAir Air, ArenaProp[] Props)
{
    /// <summary>
    /// Velocity gives the air both its direction and its pace: the leaves' (-0.5, -0.9, 0) is about
    /// 1.03 long, and BuildAir spreads that from 0.6 to 1.4 times, about 0.62 to 1.44 units a
    /// second.
    /// </summary>
    public static readonly ArenaTheme[] All =
    [
        new("arena1", Color.Hex("8FCB95"), new("leaf", Color.Hex("A8DC8C"), 0.2f, 6, new(-0.5f, -0.9f, 0)),
        [
            new("garden_tree", -13, 15, 1.3f), new("stall", -9.6f, 11.5f), new("stone_lantern", -7.8f, 4.5f),
            new("harvest_barrow", -10.5f, 4, IsMirrored: true), new("cup_tree", 10.6f, 12), new("stone_lantern", 8.4f, 7.5f),
            new("garden_tree", 14, 14, 1.3f, IsMirrored: true), new("stall", 13, 5, IsMirrored: true), new("harvest_barrow", 8.8f, 1.5f),
        ])
        {
            // Members stand 1.75 apart before their random shift, so the first stand, 8 wide from
            // x -13.5, holds five, up to -6.5. The nearer row, 6 wide from -11.9, holds four, up
            // to -6.65.
            Crowd = new([1, 4, 7, 11], Color.Hex("E4EDC8").WithAlpha(0.35f),
                [new(-13.5f, 21, 8, 1), new(-11.9f, 19, 6, 1), new(5.95f, 21, 8, 1), new(4.75f, 19, 9, 1)]),
        },
        new("arena2", Color.Hex("D0C2C4"), new("glow", Color.White, 0.35f, 0.3f, new(0.5f, 0.5f, 0)),
        [
            new("roof_tower", -9.8f, 11.5f, 1.2f), new("chimney", -11.2f, 5.5f), new("flour_sacks", -8.3f, 4),
            new("windmill", 10.4f, 12.5f, 1.3f) { Wheel = ("windmill_sails", new(252, 221)) },
            new("pennant_mast", 8.4f, 5.5f), new("flour_sacks", 9, 1.8f, IsMirrored: true),
        ])
        {
            // The left stand ends at x -6.3 and the right one begins at 4.75, which keeps the view
            // behind the fight free.
            Crowd = new([4, 11, 6, 1], Color.Hex("E9E4EE").WithAlpha(0.4f), [new(-13.3f, 21, 8, 1), new(4.75f, 21, 9, 1)]),
        },
        new("arena3", Color.Hex("B59AB6"), new("glow", Color.Hex("FF9040"), 0.3f, 0.2f, new(0.3f, 0.8f, 0)),
        [
            new("bottle_kiln", -10.6f, 13, 1.3f), new("fire_basket", -7.9f, 4.5f), new("brick_stack", -10.9f, 4.5f),
            new("pot_rack", 10.6f, 11.5f, 1.1f), new("great_amphora", 8.5f, 6.5f), new("brick_stack", 9.4f, 1.5f),
        ])
        {
            Crowd = new([1, 2, 3, 8], Color.Hex("DDA9AC").WithAlpha(0.4f), [new(-13.3f, 21, 8, 1), new(4.75f, 21, 9, 1)]),
            Heat = 0.25f,
        },
        new("arena4", Color.Hex("D9CBC2"), new("spark", Color.White, 0.25f, 0.5f, new(-0.2f, 0.1f, 0)),
        [
            new("harbour_banner", -9.4f, 11, 1.1f), new("harbour_banner", -11.8f, 12, 1.2f),
            new("mooring_posts", -7.9f, 4.5f), new("cargo", -10.9f, 4.5f, IsMirrored: true),
            new("jar_lighthouse", 10.6f, 12, 1.2f), new("salt_heap", 9.2f, 6), new("mooring_posts", 8.7f, 1.5f, IsMirrored: true),
        ])
        {
            // The only stand is on the left, with three members at x -9.5, -7.75 and -6, because
            // the walkers circle on the right. They take the first and the last race, here 7 and
            // 8.
            Crowd = new([7, 11, 4, 8], Color.Hex("E6E8E0").WithAlpha(0.35f), [new(-9.5f, 21, 5, 1)])
            {
                Walk = new(4.5f, 20.5f, 13, 1.3f),
            },
        },
        new("arena5", Color.Hex("948BC6"), new("spark", Color.Hex("FFF3B8"), 0.3f, 0.3f, new(0, 0.5f, 0)),
        [
            new("violet_tree", -13, 14, 1.3f), new("star_chart", -9.4f, 10.5f, 1.1f),
            new("star_globe", -7.9f, 4.5f), new("great_inkwell", -11, 4.2f),
            new("book_tower", 10.2f, 11, 1.2f), new("violet_tree", 13.8f, 13, 1.3f, IsMirrored: true),
            new("great_inkwell", 9, 2, IsMirrored: true),
        ])
        {
            // Two races simply alternate, which is enough for a single row. Each stand, 3 wide,
            // holds two members.
            Crowd = new([10, 12], Color.Hex("A9A0DC").WithAlpha(0.5f), [new(-7.85f, 21, 3, 1), new(5.75f, 21, 3, 1), new(10.25f, 21, 3, 1)])
            {
                Hop = 0,
            },
        },
    ];

    /// <summary>None where nobody watches.</summary>
    public ArenaCrowd? Crowd { get; init; }

    /// <summary>From 0 to 1: how much the air above the horizon wavers with heat.</summary>
    public float Heat { get; init; }
}
