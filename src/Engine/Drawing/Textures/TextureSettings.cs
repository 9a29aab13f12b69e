using Raylib_cs;

namespace MonsterFive.Engine;

/// <summary>The filtering and wrapping of a texture.</summary>
internal static unsafe class TextureSettings
{
    private const int LargeFilter = 0x2800;
    private const int SmallFilter = 0x2801;
    private const int BetweenPixels = 0x2601;
    private const int BetweenCopies = 0x2703;
    private const int WrapX = 0x2802;
    private const int WrapY = 0x2803;
    private const int CopyChoice = 0x4000;
    private const int Repeat = 0x2901;
    private const int Hold = 0x812F;

    /// <summary>Hundredths by which a larger copy is taken than is usual: crisper lines, and still no flicker.</summary>
    private const int Crispness = -80;

    /// <param name="hasCopies">It has smaller copies, which keep it smooth when it is drawn small.</param>
    /// <param name="repeats">Beyond its edges it starts again; otherwise its last pixels go on.</param>
    public static void Apply(uint id, bool hasCopies = false, bool repeats = false)
    {
        Rlgl.TextureParameters(id, LargeFilter, BetweenPixels);
        Rlgl.TextureParameters(id, SmallFilter, hasCopies ? BetweenCopies : BetweenPixels);
        Rlgl.TextureParameters(id, CopyChoice, hasCopies ? Crispness : 0);
        Rlgl.TextureParameters(id, WrapX, repeats ? Repeat : Hold);
        Rlgl.TextureParameters(id, WrapY, repeats ? Repeat : Hold);
    }

    public static void MakeCopies(uint id, int width, int height)
    {
        int count;
        Rlgl.GenTextureMipmaps(id, width, height, PixelFormat.UncompressedR8G8B8A8, &count);
    }
}
