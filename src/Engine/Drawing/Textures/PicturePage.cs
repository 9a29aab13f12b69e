using Raylib_cs;

namespace MonsterFive.Engine;

/// <summary>A texture page that holds one picture, from its first use on.</summary>
internal sealed class PicturePage(Texture texture) : TexturePage(texture.Width, texture.Height)
{
    public override uint Use()
    {
        if (Id == 0 && !IsReleased)
            Fill(Load());
        return Id;
    }

    /// <summary>Gives the memory back until the next use.</summary>
    public void Empty() => Free();

    private unsafe uint Load()
    {
        using var picture = texture.TakeDrawnPicture();
        uint id;
        fixed (byte* pixels = picture.Pixels)
            id = Rlgl.LoadTexture(pixels, picture.Width, picture.Height, PixelFormat.UncompressedR8G8B8A8, 1);
        // A ground that fills the screen is never drawn small enough for a copy, not even in the smallest window.
        var fillsScreen = picture.Width == Screen.Width && picture.Height == Screen.Height;
        var hasCopies = !texture.IsField && !fillsScreen;
        if (hasCopies)
            TextureSettings.MakeCopies(id, picture.Width, picture.Height);
        TextureSettings.Apply(id, hasCopies, texture.Repeats);
        return id;
    }
}
