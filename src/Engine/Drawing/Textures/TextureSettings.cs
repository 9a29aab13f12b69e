using Raylib_cs;

namespace MonsterFive.Engine;

/// <summary>The filtering and wrapping of a texture.</summary>
internal static unsafe class TextureSettings
{
    private const int MagnifyingFilter = 0x2800;
    private const int MinifyingFilter = 0x2801;
    private const int Linear = 0x2601;
    private const int LinearMipmapLinear = 0x2703;
    private const int WrapX = 0x2802;
    private const int WrapY = 0x2803;
    private const int MipmapBias = 0x4000;
    private const int Repeat = 0x2901;
    private const int ClampToEdge = 0x812F;

    /// <summary>In hundredths of a level: crisper lines, and still no flicker.</summary>
    private const int CrispBias = -80;

    /// <param name="hasMipmaps">It has mipmaps, which keep it smooth when it is drawn small.</param>
    /// <param name="repeats">It wraps around beyond its edges; otherwise it is clamped.</param>
    public static void Apply(uint id, bool hasMipmaps = false, bool repeats = false)
    {
        Rlgl.TextureParameters(id, MagnifyingFilter, Linear);
        Rlgl.TextureParameters(id, MinifyingFilter, hasMipmaps ? LinearMipmapLinear : Linear);
        Rlgl.TextureParameters(id, MipmapBias, hasMipmaps ? CrispBias : 0);
        Rlgl.TextureParameters(id, WrapX, repeats ? Repeat : ClampToEdge);
        Rlgl.TextureParameters(id, WrapY, repeats ? Repeat : ClampToEdge);
    }

    public static void GenerateMipmaps(uint id, int width, int height)
    {
        int count;
        Rlgl.GenTextureMipmaps(id, width, height, PixelFormat.UncompressedR8G8B8A8, &count);
    }
}
