/*
 * Multiplies a drawing by a tint mixed from four colours, with the mask's channels as weights.
 * Paint reads the colours through First, then walks both bitmaps by one byte index, so they must
 * agree in size and have four bytes a pixel. The result is a copy that the caller must dispose.
 */
using System.Numerics;
using System.Text.Json;
using SkiaSharp;

namespace MonsterFive.Bake;

/// <summary>A monster in the first colours of a skin, by the formula that the game's shader uses.</summary>
internal static class Recolouring
{
    public static SKBitmap Paint(SKBitmap drawing, SKBitmap mask, JsonElement chroma)
    {
        var colours = new Vector3[4];
        var tops = new Vector4[4];
        for (var i = 0; i < 4; i++)
        {
            colours[i] = First(chroma, $"color{i + 1}").AsVector3();
            tops[i] = First(chroma, $"color{i + 1}_Top");
        }
        var picture = drawing.Copy();
        var pixels = picture.GetPixelSpan();
        var weights = mask.GetPixelSpan();
        for (var i = 0; i < pixels.Length; i += 4)
        {
            var sum = weights[i] + weights[i + 1] + weights[i + 2] + weights[i + 3];
            // What the mask leaves uncovered stays white: a sum of 51 starts the tint at 0.8.
            var tint = new Vector3(1 - Math.Min(sum / 255f, 1));
            // Near 1 in the top row and near 0 in the bottom one.
            var height = 1 - (i / picture.RowBytes + 0.5f) / picture.Height;
            // Dividing by at least 255 keeps the weights' total at 1 or less. The top colour's
            // alpha sets how far it blends in.
            for (var c = 0; c < 4; c++)
                tint += weights[i + c] / Math.Max(sum, 255f) * Vector3.Lerp(colours[c], tops[c].AsVector3(), tops[c].W * height);
            for (var channel = 0; channel < 3; channel++)
                pixels[i + channel] = (byte)MathF.Round(pixels[i + channel] * tint[channel]);
        }
        return picture;
    }

    /// <summary>Colours are "#RRGGBBAA"; an empty list changes nothing.</summary>
    private static Vector4 First(JsonElement chroma, string list)
    {
        if (!chroma.TryGetProperty(list, out var colours) || colours.GetArrayLength() == 0)
            return Vector4.Zero;
        // "#FF000080" gives 1, 0, 0 and about 0.5.
        var bytes = Convert.FromHexString(colours[0].GetString()!.TrimStart('#'));
        return new Vector4(bytes[0], bytes[1], bytes[2], bytes[3]) / 255;
    }
}
