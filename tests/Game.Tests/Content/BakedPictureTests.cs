/*
 * Checks that the stored front sprites still match the drawings and skin colours they were painted
 * from. For every race it finds one mask pixel for each of three colour slots, multiplies the
 * drawing's pixel there by the skin's colour, and compares the product with the painted sprite.
 * Faults gather in _faults, so one run reports them together at the end.
 */
using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

public class BakedPictureTests
{
    private readonly GameContent _content = new();
    private readonly ContentFaults _faults = new();

    /// <summary>
    /// Fails when colours or drawings were changed without "./game bake", and when a tool has cleared transparent pixels of the masks.
    /// </summary>
    [Fact]
    public void FrontSpritesWearTheFirstColoursOfTheirSkin()
    {
        foreach (var race in _content.Monsters.Select(row => row.Value.monsterRaceID))
        {
            var drawing = Decode($"Art/Monsters/{race}_front");
            var mask = Decode($"Art/Monsters/{race}_front_mask");
            foreach (var (place, family) in _content.SkinFamilies.Where(family => family.Value.SkinDefs.ContainsKey(race)))
            {
                var skin = family.SkinDefs[race].Chromas[0];
                var painted = Decode($"FrontSprites/{family.Id}_{race}");
                List<Color>[] colours = [skin.color1, skin.color2, skin.color3];
                for (var i = 0; i < colours.Length; i++)
                {
                    // One sample pixel stands for the whole slot. A mask without such a pixel is a
                    // fault itself, as nothing could be compared.
                    if (FindPure(mask, i) is not var (x, y))
                        _faults.Add(place, $"the mask of race {race} has no colour {i + 1}");
                    else if (!IsNear(painted[x, y], drawing[x, y] * (Color32)colours[i][0]))
                        _faults.Add(place, $"the front of race {race} wears another colour {i + 1}; run ./game bake");
                }
            }
        }
        _faults.AssertNone();
    }

    private static Picture Decode(string address) => Picture.Decode(File.ReadAllBytes(Files.FullPath($"Assets/{address}.png")))!;

    /// <summary>A pixel that has only this colour.</summary>
    private static (int X, int Y)? FindPure(Picture mask, int colour)
    {
        // Alpha must be 0 too: for colour 1 the pixel sought is (0, 255, 0, 0).
        var pure = new Color32((byte)(colour == 0 ? 255 : 0), (byte)(colour == 1 ? 255 : 0), (byte)(colour == 2 ? 255 : 0), 0);
        for (var y = 0; y < mask.Height; y++)
            for (var x = 0; x < mask.Width; x++)
                if (mask[x, y] == pure)
                    return (x, y);
        return null;
    }

    /// <summary>
    /// Allows for rounding: 100 against 102 passes, 103 fails. Alpha isn't compared.
    /// </summary>
    private static bool IsNear(Color32 a, Color32 b) => Math.Abs(a.R - b.R) <= 2 && Math.Abs(a.G - b.G) <= 2 && Math.Abs(a.B - b.B) <= 2;
}
