using System.Runtime.InteropServices;
using Raylib_cs;

namespace MonsterFive.Engine;

/// <summary>
/// The pixels of a <see cref="Picture"/> outside the managed heap. On their way to the graphics card they are large and needed for
/// a moment: as garbage they would be the peak of a battle's memory, while these are given back at once.
/// </summary>
internal sealed unsafe class NativePicture : SafeHandle
{
    private NativePicture(void* pixels, int width, int height) : base(IntPtr.Zero, ownsHandle: true)
    {
        SetHandle((IntPtr)pixels);
        Width = width;
        Height = height;
    }

    public int Width { get; }

    public int Height { get; }

    public override bool IsInvalid => handle == IntPtr.Zero;

    /// <summary>Valid until the picture is disposed.</summary>
    public Span<byte> Pixels => new((void*)handle, Width * Height * 4);

    /// <summary>Decodes a picture file, whatever its extension; null if it is damaged.</summary>
    public static NativePicture? Decode(byte[] file)
    {
        if (Picture.FileType(file) is not { } type)
            return null;
        RaylibLog.Listen();
        var image = Raylib.LoadImageFromMemory(type, file);
        if (image.Data == null)
            return null;
        Raylib.ImageFormat(ref image, PixelFormat.UncompressedR8G8B8A8);
        var picture = new NativePicture(image.Data, image.Width, image.Height);
        picture.ReverseRows();
        return picture;
    }

    public static NativePicture CopyOf(Picture source)
    {
        var picture = new NativePicture(Raylib.MemAlloc((uint)source.Pixels.Length), source.Width, source.Height);
        source.Pixels.CopyTo(picture.Pixels);
        return picture;
    }

    public Picture ToPicture() => new(Width, Height, Pixels.ToArray());

    protected override bool ReleaseHandle()
    {
        Raylib.MemFree((void*)handle);
        return true;
    }

    /// <summary>Raylib's rows begin at the top.</summary>
    private void ReverseRows()
    {
        var stride = Width * 4;
        var spare = new byte[stride];
        for (var y = 0; y < Height / 2; y++)
        {
            var low = Pixels.Slice(y * stride, stride);
            var high = Pixels.Slice((Height - 1 - y) * stride, stride);
            low.CopyTo(spare);
            high.CopyTo(low);
            spare.CopyTo(high);
        }
    }
}
