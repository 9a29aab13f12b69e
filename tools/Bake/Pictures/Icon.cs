/*
 * Builds a Windows icon file in memory: a header, an entry for each size, then the PNG pictures in
 * the same order. Bake resizes and encodes them all first, because each entry states its picture's
 * length and offset.
 */
using SkiaSharp;

namespace MonsterFive.Bake;

/// <summary>The icon of the game's program on Windows: one picture in all the sizes that the desktop shows.</summary>
internal static class Icon
{
    private const int HeaderSize = 6;
    private const int EntrySize = 16;

    private static readonly int[] Sizes = [256, 64, 48, 32, 24, 16];

    public static void Bake(string picture, string path)
    {
        using var source = SKBitmap.Decode(picture);
        var pictures = Sizes.Select(size => Resize(source, size)).ToList();
        using var content = new MemoryStream();
        using var writer = new BinaryWriter(content);
        writer.Write((short)0);
        writer.Write((short)1);
        writer.Write((short)Sizes.Length);
        // The first picture follows all entries: 6 + 16 * 6 = 102.
        var offset = HeaderSize + EntrySize * Sizes.Length;
        foreach (var (size, png) in Sizes.Zip(pictures))
        {
            // 0 stands for 256.
            writer.Write((byte)size);
            writer.Write((byte)size);
            writer.Write((short)0);
            writer.Write((short)1);
            writer.Write((short)32);
            writer.Write(png.Length);
            writer.Write(offset);
            offset += png.Length;
        }
        // Writes the bare bytes without a length before them, as the offsets above expect.
        pictures.ForEach(writer.Write);
        Output.Write(path, content.ToArray());
    }

    private static byte[] Resize(SKBitmap source, int size)
    {
        // Mipmaps let a small size average the whole source instead of skipping pixels.
        using var resized = source.Resize(new SKSizeI(size, size), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        using var data = resized.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }
}
