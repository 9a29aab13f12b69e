using System.Numerics;
using Raylib_cs;

namespace MonsterFive.Engine;

/// <summary>
/// Holds many small pictures side by side, since a change of texture costs more than drawing one. Each has its last pixels
/// repeated around it, so that its neighbours never show, not even in the smaller copies.
/// </summary>
internal sealed class SharedPage() : TexturePage(Side, Side)
{
    public const int LargestPicture = 256;

    private const int Side = 2048;
    private const int Levels = 4;
    private const int Gap = 1 << (Levels - 1);
    private const int WhiteSide = 2 * Gap;

    private readonly List<Shelf> _shelves = [];
    private readonly List<(Texture Texture, int X, int Y)> _pictures = [];
    private int _written;
    private int _height = WhiteSide;

    /// <summary>A white spot, with which plain shapes join the pictures.</summary>
    public TexturePlace White => new(this, Vector2.Zero, new Vector2(Gap) / Side);

    /// <summary>Finds room for a picture, if there is any.</summary>
    public TexturePlace? Add(Texture texture)
    {
        var (width, height) = (Outer(texture.Width), Outer(texture.Height));
        var shelf = _shelves.Where(s => s.Height >= height && s.Height <= height * 5 / 4 && s.End + width <= Side).MinBy(s => s.Height);
        if (shelf is null)
        {
            if (_height + height > Side)
                return null;
            shelf = new(_height, height);
            _shelves.Add(shelf);
            _height += height;
        }
        var (x, y) = (shelf.End, shelf.Y);
        shelf.End += width;
        _pictures.Add((texture, x, y));
        return new(this, new Vector2(texture.Width, texture.Height) / Side, new Vector2(x + Gap, y + Gap) / Side);
    }

    public override uint Use()
    {
        if (Id == 0)
        {
            Fill(Create());
            var white = new Picture(WhiteSide, WhiteSide);
            white.Pixels.AsSpan().Fill(255);
            Write(white, 0, 0);
            _written = 0;
        }
        for (; _written < _pictures.Count; _written++)
        {
            var (texture, x, y) = _pictures[_written];
            if (!texture.IsDestroyed)
                Write(texture.GetDrawnPicture().WithEdge(Gap, Outer(texture.Width), Outer(texture.Height)), x, y);
        }
        return Id;
    }

    private static unsafe uint Create()
    {
        var id = Rlgl.LoadTexture(null, Side, Side, PixelFormat.UncompressedR8G8B8A8, Levels);
        Gl.SetLevels(id, Levels);
        TextureSettings.Apply(id, hasCopies: true);
        return id;
    }

    private void Write(Picture picture, int x, int y)
    {
        for (var level = 0; level < Levels; level++, x /= 2, y /= 2)
        {
            Gl.Write(Id, level, x, y, picture.Width, picture.Height, picture.Pixels);
            if (level < Levels - 1)
                picture = picture.Halve();
        }
    }

    /// <summary>A picture's length with its gaps, rounded up so that the smaller copies meet no neighbour.</summary>
    private static int Outer(int length) => (length + 3 * Gap - 1) / Gap * Gap;

    private sealed class Shelf(int y, int height)
    {
        public int Y => y;
        public int Height => height;
        public int End { get; set; }
    }
}
