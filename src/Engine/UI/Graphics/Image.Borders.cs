/*
 * Builds the meshes of sliced and tiled pictures and finds the sprite pixel under a point. Fill in
 * the other part of the class picks FillSliced or FillTiled; IsHit calls ToSprite. All three take
 * the drawn border widths from GetBorders, which are in units of the rectangle, while the sprite's
 * own borders are in pixels. GetInnerUv gives the matching texture area inside the borders.
 */
using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>Sliced and tiled pictures.</summary>
public partial class Image
{
    /// <summary>Pieces of the borders included; a mesh has room for a few more.</summary>
    private const int MaxTiles = 16250;

    /// <summary>What rounding leaves between two borders that touch is no part of the picture.</summary>
    private const float Thinnest = 0.001f;

    /// <summary>The drawn widths of the borders: left and bottom, right and top. Two that have no room shrink alike.</summary>
    private (Vector2 Min, Vector2 Max) GetBorders(Vector2 size, Sprite sprite)
    {
        var min = new Vector2(sprite.Border.Left, sprite.Border.Bottom) * PixelScale;
        var max = new Vector2(sprite.Border.Right, sprite.Border.Top) * PixelScale;
        for (var axis = 0; axis < 2; axis++)
        {
            // The sum is taken before either border changes, so both shrink by the same factor.
            // Borders of 30 and 50 on a width of 40 are halved to 15 and 25. Each axis is judged
            // alone, and a sum of 0 must not become a divisor.
            var sum = min[axis] + max[axis];
            if (sum <= size[axis] || sum == 0)
                continue;
            min[axis] *= size[axis] / sum;
            max[axis] *= size[axis] / sum;
        }
        return (min, max);
    }

    private static Rect GetInnerUv(Sprite sprite)
    {
        var border = sprite.Border;
        var texture = new Vector2(sprite.Texture.Width, sprite.Texture.Height);
        return Rect.FromCorners((sprite.Rect.Min + new Vector2(border.Left, border.Bottom)) / texture,
            (sprite.Rect.Max - new Vector2(border.Right, border.Top)) / texture);
    }

    private void FillSliced(Mesh mesh, Rect rect, Sprite sprite)
    {
        var (min, max) = GetBorders(rect.Size, sprite);
        var outer = sprite.Uv;
        var inner = GetInnerUv(sprite);
        // Four lines on each axis bound three columns and three rows; place and texture use the
        // same index, so each piece shows its own part of the sprite. With borders of 15 and 25 on
        // a width of 40 the lines lie at 0, 15, 15 and 40, and the middle column is left out as
        // too thin.
        ReadOnlySpan<Vector2> places = [rect.Min, rect.Min + min, rect.Max - max, rect.Max];
        ReadOnlySpan<Vector2> uvs = [outer.Min, inner.Min, inner.Max, outer.Max];
        for (var x = 0; x < 3; x++)
        {
            for (var y = 0; y < 3; y++)
            {
                if (!FillCentre && x == 1 && y == 1)
                    continue;
                var place = Rect.FromCorners(new(places[x].X, places[y].Y), new(places[x + 1].X, places[y + 1].Y));
                if (place is { Width: > Thinnest, Height: > Thinnest })
                    mesh.AddQuad(place, Rect.FromCorners(new(uvs[x].X, uvs[y].Y), new(uvs[x + 1].X, uvs[y + 1].Y)), Color);
            }
        }
    }

    private void FillTiled(Mesh mesh, Rect rect, Sprite sprite)
    {
        var (min, max) = GetBorders(rect.Size, sprite);
        var outer = sprite.Uv;
        var inner = GetInnerUv(sprite);
        var centre = Rect.FromCorners(rect.Min + min, rect.Max - max);
        var tile = inner.Size * new Vector2(sprite.Texture.Width, sprite.Texture.Height) * PixelScale;
        // Where the borders leave nothing of the sprite on an axis, one tile spans the whole
        // centre. A tile of length 0 would keep the loops below from advancing.
        tile = new(tile.X > 0 ? tile.X : centre.Width, tile.Y > 0 ? tile.Y : centre.Height);
        if (rect.IsEmpty)
            return;
        // A whole texture that repeats needs only one quad, with coordinates that run past 1: a
        // centre 250 wide with tiles of 100 shows 2.5 repeats. A sprite that is part of a texture
        // cannot do this, since its neighbours would show.
        if (!HasBorder && sprite.Texture.Repeats && sprite.Uv == Rect.Unit)
        {
            if (FillCentre)
                mesh.AddQuad(centre, new(0, 0, centre.Width / tile.X, centre.Height / tile.Y), Color);
            return;
        }
        if (CountTiles(centre.Size, tile) > MaxTiles)
            Log.Error("Too many sprite tiles on Image \"{0}\". The tile size will be increased.", Object.Name);
        // Growth by a tenth at a time keeps the proportions of the tile. Without borders, a centre
        // of 1000 by 1000 with tiles of 5 would need 40000 pieces; after five steps the tile is
        // about 8.05 and 125 by 125 pieces fit.
        while (CountTiles(centre.Size, tile) > MaxTiles)
            tile *= 1.1f;
        // Tiles start at the lower left of the centre, and the last of a row or column is cut.
        // FillCentre stands in the inner condition so that the side borders are still added
        // without a centre.
        for (var y = centre.Y; y < centre.Max.Y; y += tile.Y)
        {
            var up = Cut(y, tile.Y, centre.Max.Y, inner.Height);
            for (var x = centre.X; x < centre.Max.X && FillCentre; x += tile.X)
            {
                var right = Cut(x, tile.X, centre.Max.X, inner.Width);
                mesh.AddQuad(new(x, y, right.Length, up.Length), new(inner.X, inner.Y, right.Uv, up.Uv), Color);
            }
            AddEdge(mesh, new(rect.X, y, min.X, up.Length), new(outer.X, inner.Y, inner.X - outer.X, up.Uv));
            AddEdge(mesh, new(centre.Max.X, y, max.X, up.Length), new(inner.Max.X, inner.Y, outer.Max.X - inner.Max.X, up.Uv));
        }
        // The lower and upper borders repeat along x only, so they have a loop of their own
        // outside the rows.
        for (var x = centre.X; x < centre.Max.X; x += tile.X)
        {
            var right = Cut(x, tile.X, centre.Max.X, inner.Width);
            AddEdge(mesh, new(x, rect.Y, right.Length, min.Y), new(inner.X, outer.Y, right.Uv, inner.Y - outer.Y));
            AddEdge(mesh, new(x, centre.Max.Y, right.Length, max.Y), new(inner.X, inner.Max.Y, right.Uv, outer.Max.Y - inner.Max.Y));
        }
        // Corners are added once and not repeated: lower left, upper right, upper left, lower
        // right.
        AddEdge(mesh, Rect.FromCorners(rect.Min, centre.Min), Rect.FromCorners(outer.Min, inner.Min));
        AddEdge(mesh, Rect.FromCorners(centre.Max, rect.Max), Rect.FromCorners(inner.Max, outer.Max));
        AddEdge(mesh, new(rect.X, centre.Max.Y, min.X, max.Y), new(outer.X, inner.Max.Y, inner.X - outer.X, outer.Max.Y - inner.Max.Y));
        AddEdge(mesh, new(centre.Max.X, rect.Y, max.X, min.Y), new(inner.Max.X, outer.Y, outer.Max.X - inner.Max.X, inner.Y - outer.Y));
    }

    /// <summary>
    /// Counts the quads that FillTiled would add, cut tiles as whole ones. A centre of 250 by 100
    /// with tiles of 100 has 3 columns and 1 row: 3 pieces, and with borders 2 * (3 + 1) + 4 = 12
    /// more.
    /// </summary>
    private float CountTiles(Vector2 centre, Vector2 tile)
    {
        var columns = MathF.Ceiling(centre.X / tile.X);
        var rows = MathF.Ceiling(centre.Y / tile.Y);
        var inCentre = FillCentre ? columns * rows : 0;
        var inBorders = HasBorder ? 2 * (columns + rows) + 4 : 0;
        return inCentre + inBorders;
    }

    /// <summary>How much of a tile has room before the end, and how much of its picture that shows.</summary>
    private static (float Length, float Uv) Cut(float from, float length, float end, float uv)
    {
        // A tile of 100 that begins at 200 and ends at 250 shows 50 of its length and half of its
        // picture.
        var shown = Math.Min(length, end - from);
        return (shown, uv * shown / length);
    }

    private void AddEdge(Mesh mesh, Rect place, Rect uv)
    {
        if (!place.IsEmpty)
            mesh.AddQuad(place, uv, Color);
    }

    /// <summary>From a point of the rectangle to the pixel of the sprite that shows there.</summary>
    private Vector2 ToSprite(Vector2 point, Vector2 size, Sprite sprite)
    {
        // Fill stretches a sliced picture without borders as one quad, so here too the point only
        // scales with the size.
        var isSlicedWithoutBorder = Type == ImageType.Sliced && !HasBorder;
        if (Type is ImageType.Simple or ImageType.Filled || isSlicedWithoutBorder)
            return point * sprite.Size / size;
        var (min, max) = GetBorders(size, sprite);
        var from = new Vector2(sprite.Border.Left, sprite.Border.Bottom);
        var to = sprite.Size - new Vector2(sprite.Border.Right, sprite.Border.Top);
        // The axes are independent: a point may lie in the left border and in the middle of the
        // height. Border points are measured from their own outer edge.
        for (var axis = 0; axis < 2; axis++)
        {
            if (point[axis] <= min[axis])
                point[axis] = point[axis] / PixelScale;
            else if (size[axis] - point[axis] <= max[axis])
                point[axis] = sprite.Size[axis] - (size[axis] - point[axis]) / PixelScale;
            else if (Type == ImageType.Sliced)
                point[axis] = MathX.Lerp(from[axis], to[axis], MathX.InverseLerp(min[axis], size[axis] - max[axis], point[axis]));
            else
                point[axis] = from[axis] + (point[axis] - min[axis]) / PixelScale % Math.Max(1, to[axis] - from[axis]);
        }
        return point;
    }
}
