using Raylib_cs;

namespace MonsterFive.Engine;

/// <summary>Memory on the graphics card that holds a picture: here one that the card drew itself.</summary>
internal class TexturePage(int width, int height)
{
    private uint _id;
    private int _window;

    /// <summary>The texture's OpenGL id; 0 before it is filled and after its release.</summary>
    protected uint Id => GraphicsCard.IsReady && _window == GraphicsCard.Window ? _id : 0;

    public bool IsFilled => Id != 0;

    protected bool IsReleased { get; private set; }

    /// <summary>Uploads the pixels if that is due, and returns the texture's OpenGL id, or 0 if there is none.</summary>
    public virtual uint Use() => Id;

    public void Fill(uint id)
    {
        _id = id;
        _window = GraphicsCard.Window;
    }

    /// <summary>The pixels with straight alpha, as files hold them.</summary>
    public unsafe Picture Read()
    {
        var picture = new Picture(width, height);
        if (Id == 0)
            return picture;
        var pixels = Rlgl.ReadTexturePixels(Id, width, height, PixelFormat.UncompressedR8G8B8A8);
        new Span<byte>(pixels, picture.Pixels.Length).CopyTo(picture.Pixels);
        Raylib.MemFree(pixels);
        picture.Unpremultiply();
        return picture;
    }

    public void Release()
    {
        IsReleased = true;
        Free();
    }

    protected void Free()
    {
        if (Id != 0)
            Rlgl.UnloadTexture(Id);
        Fill(0);
    }
}
