using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>Many pictures in one, packed in rows, the highest first.</summary>
public sealed class TextureAtlas
{
    private const int MinWidth = 2048;

    private readonly Dictionary<Texture, (int X, int Y)> _places = [];

    public TextureAtlas(IReadOnlyCollection<Texture> textures)
    {
        var width = textures.Select(texture => texture.Width).Append(MinWidth).Max();
        var height = 1;
        var x = 0;
        var y = 0;
        foreach (var texture in textures.Distinct().OrderByDescending(texture => texture.Height))
        {
            if (x + texture.Width > width)
            {
                x = 0;
                y = height;
            }
            _places[texture] = (x, y);
            x += texture.Width;
            height = Math.Max(height, y + texture.Height);
        }
        var picture = new Picture(width, height);
        foreach (var (texture, place) in _places)
            picture.Paste(texture.GetPicture(), place.X, place.Y);
        Texture = new("Atlas", picture);
    }

    public Texture Texture { get; }

    /// <summary>Where a point of one of its pictures lies in the atlas.</summary>
    public Vector2 MapUv(Texture source, Vector2 uv)
    {
        var (x, y) = _places[source];
        return new((x + uv.X * source.Width) / Texture.Width, (y + uv.Y * source.Height) / Texture.Height);
    }
}
