using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>
/// A picture to draw. Its size is known at once; its pixels are read when somebody asks and reach the graphics card when
/// first drawn. A destroyed texture draws nothing.
/// </summary>
public sealed class Texture
{
    private const int StandInSize = 64;

    private readonly Func<byte[]>? _read;
    private Picture? _picture;
    private byte[]? _alpha;

    /// <summary>Takes the pixels as they are: straight alpha.</summary>
    public Texture(string name, Picture picture, bool isMask = false)
    {
        Name = name;
        IsMask = isMask;
        (Width, Height, _picture) = (picture.Width, picture.Height, picture);
    }

    private Texture(string name, bool isMask, Func<byte[]> read, (int Width, int Height) size)
    {
        Name = name;
        IsMask = isMask;
        _read = read;
        (Width, Height) = size;
    }

    public string Name { get; set; }

    public int Width { get; }

    public int Height { get; }

    /// <summary>Holds data whose colours count where its alpha is 0, so they are never multiplied by it.</summary>
    public bool IsMask { get; }

    /// <summary>Beyond its edges it starts again, where it otherwise holds its last pixel.</summary>
    public bool Repeats { get; init; }

    public bool IsDestroyed { get; private set; }

    /// <summary>Holds distances, which smaller copies for small sizes would blur.</summary>
    internal bool IsField { get; private init; }

    /// <summary>Opens a picture file; a damaged or missing one shows a stand-in.</summary>
    public static Texture FromFile(string path, bool isMask = false) => Open(path, isMask, isField: false);

    internal static Texture FieldFromFile(string path) => Open(path, isMask: true, isField: true);

    private static Texture Open(string path, bool isMask, bool isField)
    {
        var name = Path.GetFileNameWithoutExtension(path);
        try
        {
            Span<byte> start = stackalloc byte[24];
            using (var file = File.OpenRead(path))
                start = start[..file.ReadAtLeast(start, start.Length, false)];
            if (Picture.ReadSize(start) is { } size)
                return new(name, isMask, () => File.ReadAllBytes(path), size) { IsField = isField };
            if (Picture.Decode(File.ReadAllBytes(path)) is { } picture)
                return new(name, picture, isMask) { IsField = isField };
            Log.Error("Damaged picture: {0}", path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error("Picture cannot be read: {0} ({1})", path, error.Message);
        }
        return new(name, Picture.StandIn(StandInSize, StandInSize));
    }

    /// <summary>The pixels with straight alpha. What came from a file is read again each time.</summary>
    public Picture GetPicture()
    {
        if (_picture is not null)
            return _picture;
        try
        {
            if (Picture.Decode(_read!()) is { } picture && (picture.Width, picture.Height) == (Width, Height))
                return picture;
            Log.Error("Damaged picture: {0}", Name);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error("Picture cannot be read: {0} ({1})", Name, error.Message);
        }
        return _picture = Picture.StandIn(Width, Height);
    }

    /// <summary>Alpha from 0 to 1 at a share of width and height, for hit tests.</summary>
    public float AlphaAt(Vector2 share)
    {
        if (_alpha is null)
        {
            var pixels = GetPicture().Pixels;
            _alpha = new byte[Width * Height];
            for (var i = 0; i < _alpha.Length; i++)
                _alpha[i] = pixels[i * 4 + 3];
        }
        var x = Math.Clamp((int)(share.X * Width), 0, Width - 1);
        var y = Math.Clamp((int)(share.Y * Height), 0, Height - 1);
        return _alpha[y * Width + x] / 255f;
    }

    public void Destroy()
    {
        IsDestroyed = true;
        _alpha = null;
    }
}
