using Raylib_cs;

namespace MonsterFive.Engine;

/// <summary>How the graphics card reads a texture between and beyond its pixels.</summary>
internal static unsafe class TextureSettings
{
    private const int SmallFilter = 0x2801;
    private const int BetweenCopies = 0x2703;
    private const int WrapX = 0x2802;
    private const int WrapY = 0x2803;
    private const int Hold = 0x812F;

    /// <summary>Makes the smaller copies that keep a picture smooth when it is drawn small.</summary>
    public static void AddSmallerCopies(uint id, int width, int height)
    {
        int count;
        Rlgl.GenTextureMipmaps(id, width, height, PixelFormat.UncompressedR8G8B8A8, &count);
        UseSmallerCopies(id);
    }

    public static void UseSmallerCopies(uint id) => Rlgl.TextureParameters(id, SmallFilter, BetweenCopies);

    /// <summary>Beyond its edges the last pixel goes on.</summary>
    public static void HoldEdges(uint id)
    {
        Rlgl.TextureParameters(id, WrapX, Hold);
        Rlgl.TextureParameters(id, WrapY, Hold);
    }
}
