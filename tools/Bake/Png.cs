using SkiaSharp;

namespace MonsterFive.Bake;

internal static class Png
{
    private static readonly SKPngEncoderOptions Smallest = new(SKPngEncoderFilterFlags.AllFilters, 9);

    /// <summary>Writes the bitmap as it is, unless the file already holds the same bytes.</summary>
    public static void Write(SKBitmap bitmap, string path)
    {
        using var pixels = bitmap.PeekPixels();
        using var data = pixels.Encode(Smallest) ?? throw new InvalidOperationException($"{path} could not be encoded");
        Output.Write(path, data.ToArray());
    }
}
