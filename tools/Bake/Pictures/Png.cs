using SkiaSharp;

namespace MonsterFive.Bake;

internal static class Png
{
    private static readonly SKPngEncoderOptions Small = new(SKPngEncoderFilterFlags.AllFilters, 6);

    /// <summary>Writes the pixels as they are, including the colours of transparent ones.</summary>
    public static void Write(SKBitmap bitmap, string path)
    {
        using var pixels = bitmap.PeekPixels();
        using var data = pixels.Encode(Small) ?? throw new InvalidOperationException($"{path} could not be encoded");
        Output.Write(path, data.ToArray());
    }
}
