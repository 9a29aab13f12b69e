using MonsterFive.Engine;
using Raylib_cs;

namespace MonsterFive.Workshop;

/// <summary>Loads pictures for bare Raylib as the engine loads its own: premultiplied, with mipmaps.</summary>
internal static class BarePicture
{
    public static Texture2D Load(Picture picture, bool isField = false)
    {
        var image = Raylib.LoadImageFromMemory(".png", picture.ToPng());
        Raylib.ImageAlphaPremultiply(ref image);
        var texture = Raylib.LoadTextureFromImage(image);
        Raylib.UnloadImage(image);
        if (!isField)
            Raylib.GenTextureMipmaps(ref texture);
        Raylib.SetTextureFilter(texture, isField ? TextureFilter.Bilinear : TextureFilter.Trilinear);
        return texture;
    }
}
