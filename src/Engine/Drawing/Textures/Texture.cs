using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>
/// A picture to draw. Its size is known at once; its pixels are read when somebody asks and reach the graphics card when
/// first drawn. A destroyed texture draws nothing.
/// </summary>
public sealed class Texture : IUnloadable
{
    private const int PlaceholderSize = 64;

    /// <summary>Seconds of game time. In tests that passes faster than pictures are read, and nothing must stay empty there.</summary>
    private const double MaxWait = 0.1;

    private static int _madeCount;

    private readonly Func<Picture?>? _read;

    /// <summary>Null for a texture that code has made.</summary>
    private readonly string? _path;
    private Picture? _picture;
    private byte[]? _alpha;
    private Task<NativePicture>? _readAhead;

    public Texture(string name, Picture picture, bool isMask = false)
    {
        Name = name;
        IsMask = isMask;
        Width = picture.Width;
        Height = picture.Height;
        _picture = picture;
        Interlocked.Increment(ref _madeCount);
    }

    /// <summary>A picture that the graphics card drew.</summary>
    internal Texture(string name, int width, int height, TexturePage page) : this(name, width, height, page.Read) =>
        OwnPlace = TexturePlace.Whole(page);

    private Texture(string name, int width, int height, Func<Picture?> read, string? path = null)
    {
        Name = name;
        Width = width;
        Height = height;
        _read = read;
        _path = path;
        if (path == null)
            Interlocked.Increment(ref _madeCount);
    }

    /// <summary>Textures that code has made and not destroyed. No asset's unloading frees their memory on the graphics card.</summary>
    internal static int MadeCount => _madeCount;

    public string Name { get; set; }

    public int Width { get; }

    public int Height { get; }

    /// <summary>Holds data instead of colours, so it is never premultiplied by its alpha.</summary>
    public bool IsMask { get; private init; }

    /// <summary>Wraps around beyond its edges instead of clamping to them.</summary>
    public bool Repeats { get; init; }

    public bool IsDestroyed { get; private set; }

    /// <summary>Holds a distance field, which mipmaps would blur.</summary>
    internal bool IsField { get; private init; }

    internal TexturePlace? OwnPlace { get; set; }
    internal TexturePlace? SharedPlace { get; set; }

    internal bool MayShare => !IsMask && !Repeats && OwnPlace is null && Math.Max(Width, Height) <= SharedPage.MaxPictureSize;

    /// <summary>Opens a picture file; a damaged or missing one shows a placeholder.</summary>
    public static Texture FromFile(string path, bool isMask = false) => Open(path, isMask, isField: false);

    internal static Texture FieldFromFile(string path) => Open(path, isMask: true, isField: true);

    /// <summary>
    /// Sets an empty atlas page aside on the graphics card for small pictures still to come. Making one can take several frames, so
    /// call this behind a loading screen.
    /// </summary>
    public static void ReserveSharedPage() => TexturePages.PrepareSpare();

    /// <summary>The same picture as a texture that repeats. No pixels are read yet.</summary>
    public Texture CreateRepeating() => new(Name, Width, Height, GetPicture) { IsMask = IsMask, Repeats = true };

    /// <summary>The pixels with straight alpha. What came from a file or the graphics card is read again each time.</summary>
    public Picture GetPicture()
    {
        if (_picture is not null)
            return _picture;
        try
        {
            if (_read!() is { } picture && (picture.Width, picture.Height) == (Width, Height))
                return picture;
            Log.Error("Damaged picture: {0}", Name);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error("Picture cannot be read: {0} ({1})", Name, error.Message);
        }
        return _picture = Picture.Placeholder(Width, Height);
    }

    /// <summary>Alpha from 0 to 1 at a share of width and height, for hit tests.</summary>
    public float AlphaAt(Vector2 share)
    {
        _alpha ??= GetPicture().GetAlpha();
        var x = Math.Clamp((int)(share.X * Width), 0, Width - 1);
        var y = Math.Clamp((int)(share.Y * Height), 0, Height - 1);
        return _alpha[y * Width + x] / 255f;
    }

    /// <summary>
    /// Reads the pixels on another thread, so that the first drawing of a large picture holds up no frame. Nothing is read that
    /// the graphics card has already, or where there is none. Takes back an unload that is still due.
    /// </summary>
    public Task Preload()
    {
        if (!GraphicsCard.IsReady || IsDestroyed || SharedPlace != null)
            return Task.CompletedTask;
        switch (OwnPlace?.Page)
        {
            case PicturePage { IsFilled: true } page:
                TexturePages.Keep(page);
                break;
            // What the graphics card itself has drawn cannot be read on another thread.
            case null or PicturePage:
                return _readAhead ??= Task.Run(ReadDrawnPicture);
        }
        return Task.CompletedTask;
    }

    /// <summary>Preloads pictures that belong together, and waits for them. If that takes long, the first drawing waits for the rest.</summary>
    public static async Task Preload(IEnumerable<Texture> pictures)
    {
        var reading = Task.WhenAll(pictures.Select(picture => picture.Preload()));
        var end = Clock.GameTime + MaxWait;
        while (!reading.IsCompleted && Clock.GameTime < end)
            await Wait.ForNextFrame();
    }

    /// <summary>Sends the pixels to the graphics card now instead of with the first drawing.</summary>
    public void Upload()
    {
        if (GraphicsCard.IsReady && !IsDestroyed)
            TexturePages.Place(this, mayShare: true).Page.Use();
    }

    /// <summary>Shows what code has changed in its <see cref="GetPicture"/>, from the next drawing on.</summary>
    public void ShowChanges()
    {
        Unload();
        OwnPlace = TexturePlace.Whole(new PicturePage(this));
    }

    /// <summary>
    /// Frees its memory on the graphics card until it is drawn again. Small pictures that share theirs keep it, and what is on the screen
    /// stays until it has gone from there.
    /// </summary>
    public void Unload()
    {
        _alpha = null;
        _readAhead = null;
        if (OwnPlace?.Page is PicturePage page)
            TexturePages.Unload(page);
    }

    public void Destroy()
    {
        if (IsDestroyed)
            return;
        IsDestroyed = true;
        if (_path == null)
            Interlocked.Decrement(ref _madeCount);
        _alpha = null;
        _readAhead = null;
        OwnPlace?.Page.Release();
    }

    /// <summary>The pixels as shaders need them: multiplied by alpha, unless they are data. The caller disposes them.</summary>
    internal NativePicture TakeDrawnPicture() => Interlocked.Exchange(ref _readAhead, null)?.GetAwaiter().GetResult() ?? ReadDrawnPicture();

    private NativePicture ReadDrawnPicture()
    {
        var picture = TryDecodeFile() ?? NativePicture.CopyOf(GetPicture());
        if (!IsMask)
            Picture.Premultiply(picture.Pixels);
        return picture;
    }

    /// <summary>Null if there is no file or something is wrong with it, which <see cref="GetPicture"/> then reports.</summary>
    private NativePicture? TryDecodeFile()
    {
        if (_path == null || _picture != null)
            return null;
        try
        {
            var picture = NativePicture.Decode(File.ReadAllBytes(_path));
            return picture?.Width == Width && picture.Height == Height ? picture : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    private static Texture Open(string path, bool isMask, bool isField)
    {
        var name = Path.GetFileNameWithoutExtension(path);
        try
        {
            Span<byte> start = stackalloc byte[Picture.StartLength];
            using (var file = File.OpenRead(path))
                start = start[..file.ReadAtLeast(start, start.Length, throwOnEndOfStream: false)];
            if (Picture.ReadSize(start) is var (width, height))
                return new(name, width, height, () => Picture.Decode(File.ReadAllBytes(path)), path) { IsMask = isMask, IsField = isField };
            if (Picture.Decode(File.ReadAllBytes(path)) is { } picture)
                return new(name, picture, isMask) { IsField = isField };
            Log.Error("Damaged picture: {0}", path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error("Picture cannot be read: {0} ({1})", path, error.Message);
        }
        return new(name, Picture.Placeholder(PlaceholderSize, PlaceholderSize));
    }
}
