/*
 * Holds the fixed table of arenas, each with its id, the colour around its floor and the props
 * that stand there. The table is built once, and its themes and prop arrays are shared by whoever
 * reads them, so replacing an element changes it for everyone. Two themes with equal contents
 * still compare as unequal unless they share the same Props array, since a record compares an
 * array by reference.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>What tells one arena from another.</summary>
/// <param name="Id">Names its pictures and its scene.</param>
/// <param name="Ground">Colour of the ground around the floor.</param>
public sealed record ArenaTheme(string Id, Color Ground, ArenaProp[] Props)
{
    /// <summary>
    /// A prop's arguments are picture, X, Z and scale, so new("garden_tree", -13, 15, 1.3f) stands
    /// at X -13 and Z 15, 1.3 times its picture's size. Without a scale it keeps 1. No prop here
    /// stands between X -7.8 and 8.2, which keeps the middle clear, and Z runs from 1.5 to 15.
    /// </summary>
    public static readonly ArenaTheme[] All =
    [
        new("arena1", Color.Hex("8FCB95"),
        [
            new("garden_tree", -13, 15, 1.3f), new("stall", -9.6f, 11.5f), new("stone_lantern", -7.8f, 4.5f),
            new("harvest_barrow", -10.5f, 4, IsMirrored: true), new("cup_tree", 10.6f, 12), new("stone_lantern", 8.4f, 7.5f),
            new("garden_tree", 14, 14, 1.3f, IsMirrored: true), new("stall", 13, 5, IsMirrored: true), new("harvest_barrow", 8.8f, 1.5f),
        ]),
        new("arena2", Color.Hex("D0C2C4"),
        [
            new("windmill", -11, 14, 1.5f), new("pennant_mast", -8.6f, 9), new("flour_sacks", -8.8f, 3.5f), new("roof_tower", 10.5f, 13, 1.3f),
            new("chimney", 8.6f, 7.5f), new("pennant_mast", 13, 11, IsMirrored: true), new("flour_sacks", 9.4f, 2, IsMirrored: true),
        ]),
        new("arena3", Color.Hex("B59AB6"),
        [
            new("bottle_kiln", -11.5f, 13.5f, 1.5f), new("great_amphora", -9, 8), new("fire_basket", -8, 3.5f), new("brick_stack", -11, 4),
            new("bottle_kiln", 13.5f, 14, 1.4f), new("pot_rack", 9.4f, 9.5f), new("fire_basket", 8.2f, 5), new("brick_stack", 9.4f, 1.5f),
        ]),
        new("arena4", Color.Hex("D9CBC2"),
        [
            new("jar_lighthouse", -11.5f, 13.5f, 1.5f), new("harbour_banner", -8.4f, 9), new("mooring_posts", -8, 3.5f), new("salt_heap", -11.2f, 5),
            new("harbour_banner", 9, 12, 1.2f), new("harbour_banner", 11.5f, 12.5f, 1.2f), new("salt_heap", 10, 7.5f), new("cargo", 9.2f, 2),
        ]),
        new("arena5", Color.Hex("948BC6"),
        [
            new("violet_tree", -14, 15, 1.3f), new("book_tower", -9.8f, 11, 1.3f), new("star_globe", -8, 4.5f), new("great_inkwell", -11, 4),
            new("star_chart", 9.6f, 11, 1.1f), new("violet_tree", 14, 13, 1.3f, IsMirrored: true), new("great_inkwell", 8.8f, 6), new("star_globe", 9.2f, 1.5f),
        ]),
    ];
}
