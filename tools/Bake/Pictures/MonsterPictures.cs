using System.Text.Json;
using SkiaSharp;

namespace MonsterFive.Bake;

/// <summary>Drawings of one race with their colour masks, and the front in the colours of every skin family.</summary>
internal static class MonsterPictures
{
    /// <param name="folder">Its name begins with the race id, as in "1_ovenkin".</param>
    public static void Bake(string folder, IEnumerable<JsonDocument> families)
    {
        var race = Path.GetFileName(folder).Split('_')[0];
        foreach (var side in new[] { "front", "back", "head" })
        {
            var svg = File.ReadAllText($"{folder}/{side}.svg");
            using var drawing = Drawing.Render(svg);
            using var mask = ColourMask.Render(svg, drawing);
            Png.Write(drawing, $"Assets/Art/Monsters/{race}_{side}.png");
            Png.Write(mask, $"Assets/Art/Monsters/{race}_{side}_mask.png");
            ClosedEyes.Bake(svg, drawing, mask, $"Assets/Art/Monsters/{race}_{side}_closed");
            if (side == "front")
                foreach (var family in families)
                    PaintSkin(family.RootElement, race, drawing, mask);
        }
    }

    private static void PaintSkin(JsonElement family, string race, SKBitmap drawing, SKBitmap mask)
    {
        if (!family.GetProperty("SkinDefs").TryGetProperty(race, out var skin))
            return;
        using var painted = Recolouring.Paint(drawing, mask, skin.GetProperty("Chromas")[0]);
        Png.Write(painted, $"Assets/FrontSprites/{family.GetProperty("Id").GetString()}_{race}.png");
    }
}
