using Raylib_cs;

namespace MonsterFive.Engine;

/// <summary>A texture page that holds one picture, from its first use on.</summary>
internal sealed class PicturePage(Texture texture) : TexturePage(texture.Width, texture.Height)
{
    /// <summary>The drawn frame that last showed it.</summary>
    private long _lastFrame;

    public override uint Use()
    {
        _lastFrame = Drawing.FrameCount;
        if (Id == 0 && !IsReleased)
            Fill(Load());
        return Id;
    }

    /// <summary>Frees the memory until the next use, unless the picture is on the screen.</summary>
    public bool TryEmpty()
    {
        if (IsFilled && _lastFrame == Drawing.FrameCount)
            return false;
        Free();
        return true;
    }

    private unsafe uint Load()
    {
        using var picture = texture.TakeDrawnPicture();
        uint id;
        fixed (byte* pixels = picture.Pixels)
            id = Rlgl.LoadTexture(pixels, picture.Width, picture.Height, PixelFormat.UncompressedR8G8B8A8, 1);
        // A full-screen background never needs mipmaps, not even in the smallest window.
        var fillsScreen = picture.Width == Screen.Width && picture.Height == Screen.Height;
        var hasMipmaps = !texture.IsField && !fillsScreen;
        if (hasMipmaps)
            TextureSettings.GenerateMipmaps(id, picture.Width, picture.Height);
        TextureSettings.Apply(id, hasMipmaps, texture.Repeats);
        return id;
    }
}
