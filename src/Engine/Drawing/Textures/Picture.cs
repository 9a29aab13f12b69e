using System.Runtime.InteropServices;
using Raylib_cs;

namespace MonsterFive.Engine;

/// <summary>Pixels in memory: four bytes each with straight alpha, rows from the bottom up.</summary>
public sealed class Picture(int width, int height, byte[]? pixels = null)
{
    public int Width { get; } = width;
    public int Height { get; } = height;
    public byte[] Pixels { get; } = pixels ?? new byte[width * height * 4];

    /// <summary>How many bytes of a file tell its size.</summary>
    internal const int StartLength = 24;

    public Color32 this[int x, int y]
    {
        get => Colors[y * Width + x];
        set => Colors[y * Width + x] = value;
    }

    /// <summary>Decodes a picture file, whatever its extension; null if it is damaged.</summary>
    public static Picture? Decode(ReadOnlySpan<byte> file)
    {
        using var decoded = NativePicture.Decode(file.ToArray());
        return decoded?.ToPicture();
    }

    /// <summary>Copies pixels whose rows begin at the top, as Raylib has them.</summary>
    internal static unsafe Picture FromTop(byte* pixels, int width, int height)
    {
        var picture = new Picture(width, height);
        for (var y = 0; y < height; y++)
            new Span<byte>(pixels + (height - 1 - y) * width * 4, width * 4).CopyTo(picture.Row(y));
        return picture;
    }

    /// <summary>Reads only the size, which the first bytes of a PNG hold.</summary>
    public static (int Width, int Height)? ReadSize(ReadOnlySpan<byte> start)
    {
        if (start.Length < StartLength || !start.StartsWith(PngStart))
            return null;
        var width = System.Buffers.Binary.BinaryPrimitives.ReadInt32BigEndian(start[16..]);
        var height = System.Buffers.Binary.BinaryPrimitives.ReadInt32BigEndian(start[20..]);
        return width is > 0 and <= MaximumSize && height is > 0 and <= MaximumSize ? (width, height) : null;
    }

    public unsafe byte[] ToPng()
    {
        byte[] bytes = [];
        UseAsImage(image =>
        {
            fixed (byte* type = ".png\0"u8)
            {
                int size;
                var file = Raylib.ExportImageToMemory(image, (sbyte*)type, &size);
                bytes = new Span<byte>(file, size).ToArray();
                Raylib.MemFree(file);
            }
        });
        return bytes;
    }

    /// <summary>Hands the picture to Raylib, which counts rows from the top, for as long as the call lasts.</summary>
    internal unsafe void UseAsImage(Action<Raylib_cs.Image> use)
    {
        var rows = new byte[Pixels.Length];
        for (var y = 0; y < Height; y++)
            Row(y).CopyTo(rows.AsSpan((Height - 1 - y) * Width * 4));
        fixed (byte* data = rows)
            use(new() { Data = data, Width = Width, Height = Height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 });
    }

    public byte[] GetAlpha()
    {
        var alpha = new byte[Width * Height];
        for (var i = 0; i < alpha.Length; i++)
            alpha[i] = Pixels[i * 4 + 3];
        return alpha;
    }

    public Picture Clone() => new(Width, Height, (byte[])Pixels.Clone());

    /// <summary>Copies a picture into this one, with its first pixel at the given place. It must fit.</summary>
    public void Paste(Picture source, int x, int y)
    {
        var stride = source.Width * 4;
        for (var row = 0; row < source.Height; row++)
            Array.Copy(source.Pixels, row * stride, Pixels, ((y + row) * Width + x) * 4, stride);
    }

    /// <summary>
    /// The picture with its edge pixels repeated around it: a margin at the lower left, the rest of the new size on the other sides.
    /// </summary>
    public Picture WithEdge(int margin, int width, int height)
    {
        var wide = new Picture(width, height);
        for (var y = 0; y < height; y++)
        {
            var row = wide.Colors.Slice(y * width, width);
            var source = Colors.Slice(Math.Clamp(y - margin, 0, Height - 1) * Width, Width);
            row[..margin].Fill(source[0]);
            source.CopyTo(row[margin..]);
            row[(margin + Width)..].Fill(source[^1]);
        }
        return wide;
    }

    /// <summary>Half as wide and high, each pixel the mean of four. Colours must be multiplied by alpha already.</summary>
    public Picture Halve()
    {
        var half = new Picture(Width / 2, Height / 2);
        for (var y = 0; y < half.Height; y++)
        {
            var low = Colors.Slice(2 * y * Width, Width);
            var high = Colors.Slice((2 * y + 1) * Width, Width);
            for (var x = 0; x < half.Width; x++)
                half[x, y] = Mean(low[2 * x], low[2 * x + 1], high[2 * x], high[2 * x + 1]);
        }
        return half;
    }

    /// <summary>Multiplies the colours by their alpha, as everything that is drawn needs them.</summary>
    public void Premultiply() => Premultiply(Pixels);

    /// <inheritdoc cref="Premultiply()"/>
    internal static void Premultiply(Span<byte> pixels)
    {
        foreach (ref var pixel in MemoryMarshal.Cast<byte, Color32>(pixels))
        {
            if (pixel.A < 255)
                pixel = pixel * new Color32(pixel.A, pixel.A, pixel.A);
        }
    }

    /// <summary>Turns what was drawn back into straight alpha, as files hold it.</summary>
    public void Unpremultiply()
    {
        foreach (ref var pixel in Colors)
        {
            if (pixel.A is > 0 and < 255)
                pixel = new(Divided(pixel.R, pixel.A), Divided(pixel.G, pixel.A), Divided(pixel.B, pixel.A), pixel.A);
        }
    }

    /// <summary>What shows in place of a damaged picture.</summary>
    public static Picture Placeholder(int width, int height)
    {
        var picture = new Picture(width, height);
        for (var y = 0; y < height; y++)
        {
            for (var x = 0; x < width; x++)
                picture[x, y] = (x / 16 + y / 16) % 2 == 0 ? new(255, 0, 200) : new(42, 35, 72);
        }
        return picture;
    }

    private const int MaximumSize = 16384;

    private static ReadOnlySpan<byte> PngStart => [0x89, (byte)'P', (byte)'N', (byte)'G', 13, 10, 26, 10];

    private Span<Color32> Colors => MemoryMarshal.Cast<byte, Color32>(Pixels.AsSpan());

    private Span<byte> Row(int y) => Pixels.AsSpan(y * Width * 4, Width * 4);

    internal static string? FileType(ReadOnlySpan<byte> file)
    {
        if (file.StartsWith(PngStart))
            return ReadSize(file) is null ? null : ".png";
        if (file.StartsWith((ReadOnlySpan<byte>)[0xFF, 0xD8]))
            return ".jpg";
        return null;
    }

    private static Color32 Mean(Color32 a, Color32 b, Color32 c, Color32 d) => new(
        (byte)((a.R + b.R + c.R + d.R + 2) / 4), (byte)((a.G + b.G + c.G + d.G + 2) / 4),
        (byte)((a.B + b.B + c.B + d.B + 2) / 4), (byte)((a.A + b.A + c.A + d.A + 2) / 4));

    private static byte Divided(byte part, byte alpha) => (byte)Math.Min(255, (part * 255 + alpha / 2) / alpha);
}
