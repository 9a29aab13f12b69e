using Raylib_cs;

namespace MonsterFive.Engine;

/// <summary>
/// A picture to draw into. Its texture shows what was drawn, like any other picture. Without a window it stays blank.
/// </summary>
public sealed class RenderTarget : IDisposable
{
    private readonly TexturePage _page;
    private uint _target;

    public RenderTarget(string name, int width, int height)
    {
        _page = new(width, height);
        Texture = new(name, width, height, _page);
    }

    public Texture Texture { get; }

    private Rect Area => new(0, 0, Texture.Width, Texture.Height);

    /// <summary>
    /// Whether the graphics card can draw into pictures, which hold 8 bits for each of red, green, blue and alpha. Without a window there
    /// is nothing to draw, and nothing that could fail.
    /// </summary>
    public static bool IsSupported()
    {
        if (!GraphicsCard.IsReady)
            return true;
        using var target = new RenderTarget("Test", 1, 1);
        target.Create();
        return Rlgl.FramebufferComplete(target._target);
    }

    /// <summary>Clears the picture, unless no colour is given, and draws a list over it. What was bound before is bound again.</summary>
    public void Draw(DrawList? list, Color? clear = null, Rect? part = null)
    {
        if (!GraphicsCard.IsReady || Texture.IsDestroyed)
            return;
        if (_page.Use() == 0)
        {
            Create();
            clear ??= Color.Clear;
        }
        var before = Rlgl.GetActiveFramebuffer();
        Rlgl.EnableFramebuffer(_target);
        if (clear is { } color)
            GraphicsCard.Clear(Area, color);
        if (list is not null)
            GraphicsCard.Draw(list, part ?? Area);
        Rlgl.EnableFramebuffer(before);
    }

    /// <summary>A picture of its own that keeps what is drawn now.</summary>
    public unsafe Texture Copy(string name)
    {
        var width = Texture.Width;
        var height = Texture.Height;
        var page = new TexturePage(width, height);
        if (_page.Use() == 0)
            return new(name, width, height, page);
        var id = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        var before = Rlgl.GetActiveFramebuffer();
        Rlgl.EnableFramebuffer(_target);
        Gl.CopyDrawn(id, width, height);
        Rlgl.EnableFramebuffer(before);
        TextureSettings.GenerateMipmaps(id, width, height);
        TextureSettings.Apply(id, hasMipmaps: true);
        page.Fill(id);
        return new(name, width, height, page);
    }

    public void Dispose()
    {
        if (_page.Use() != 0)
            Rlgl.UnloadFramebuffer(_target);
        Texture.Destroy();
    }

    private unsafe void Create()
    {
        var width = Texture.Width;
        var height = Texture.Height;
        var color = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        TextureSettings.Apply(color);
        _page.Fill(color);
        _target = Rlgl.LoadFramebuffer();
        Rlgl.FramebufferAttach(_target, color, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        var depth = Rlgl.LoadTextureDepth(width, height, true);
        Rlgl.FramebufferAttach(_target, depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
    }
}
