using System.Numerics;
using Raylib_cs;

namespace MonsterFive.Engine;

/// <summary>
/// A texture atlas of many small pictures, since a change of texture costs more than drawing one. Each has its edge pixels
/// repeated around it, so that its neighbours never bleed in, not even in the mipmaps.
/// </summary>
internal sealed class SharedPage() : TexturePage(Side, Side)
{
    public const int MaxPictureSize = 256;

    private const int Side = 2048;
    private const int Levels = 4;
    private const int Gap = 1 << (Levels - 1);
    private const int WhiteSide = 2 * Gap;

    private readonly List<Shelf> _shelves = [];
    private readonly List<Entry> _pictures = [];
    private int _written;
    private int _height = WhiteSide;

    /// <summary>White pixels, with which plain shapes are drawn in one batch with pictures.</summary>
    public TexturePlace White => new(this, Vector2.Zero, new Vector2(Gap) / Side);

    /// <summary>Finds room for a picture, if there is any.</summary>
    public TexturePlace? Add(Texture texture)
    {
        var width = Outer(texture.Width);
        var height = Outer(texture.Height);
        var shelf = _shelves.Where(s => s.Height >= height && s.Height <= height * 5 / 4 && s.End + width <= Side).MinBy(s => s.Height);
        if (shelf is null)
        {
            if (_height + height > Side)
                return null;
            shelf = new(_height, height);
            _shelves.Add(shelf);
            _height += height;
        }
        var x = shelf.End;
        var y = shelf.Y;
        shelf.End += width;
        _pictures.Add(new(texture, x, y));
        return new(this, new Vector2(texture.Width, texture.Height) / Side, new Vector2(x + Gap, y + Gap) / Side);
    }

    public override uint Use()
    {
        if (Id == 0)
        {
            Fill(Create());
            var white = new Picture(WhiteSide, WhiteSide);
            white.Pixels.AsSpan().Fill(255);
            Write(MakeSizes(white), 0, 0);
            _written = 0;
        }
        for (; _written < _pictures.Count; _written++)
        {
            var entry = _pictures[_written];
            if (!entry.Texture.IsDestroyed)
                Write(entry.TakeSizes(), entry.X, entry.Y);
        }
        return Id;
    }

    private static unsafe uint Create()
    {
        var id = Rlgl.LoadTexture(null, Side, Side, PixelFormat.UncompressedR8G8B8A8, Levels);
        Gl.SetMipmapCount(id, Levels);
        TextureSettings.Apply(id, hasMipmaps: true);
        return id;
    }

    private void Write(Picture[] sizes, int x, int y)
    {
        for (var level = 0; level < Levels; level++)
            Gl.Write(Id, level, x >> level, y >> level, sizes[level].Width, sizes[level].Height, sizes[level].Pixels);
    }

    private static Picture[] MakeSizes(Picture picture)
    {
        var sizes = new Picture[Levels];
        for (var level = 0; level < Levels; level++)
            sizes[level] = level == 0 ? picture : sizes[level - 1].Halve();
        return sizes;
    }

    /// <summary>A picture's length with its gaps, rounded up so that no mipmap mixes it with a neighbour.</summary>
    private static int Outer(int length) => (length + 3 * Gap - 1) / Gap * Gap;

    private sealed class Entry
    {
        private Task<Picture[]>? _sizes;

        public Entry(Texture texture, int x, int y)
        {
            Texture = texture;
            X = x;
            Y = y;
            if (GraphicsCard.IsReady)
                _sizes = Task.Run(Make);
        }

        public Texture Texture { get; }
        public int X { get; }
        public int Y { get; }

        public Picture[] TakeSizes()
        {
            var sizes = _sizes?.GetAwaiter().GetResult() ?? Make();
            _sizes = null;
            return sizes;
        }

        private Picture[] Make()
        {
            using var picture = Texture.TakeDrawnPicture();
            return MakeSizes(picture.ToPicture().WithEdge(Gap, Outer(Texture.Width), Outer(Texture.Height)));
        }
    }

    private sealed class Shelf(int y, int height)
    {
        public int Y => y;
        public int Height => height;
        public int End { get; set; }
    }
}
