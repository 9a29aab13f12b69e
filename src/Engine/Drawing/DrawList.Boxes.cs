/*
 * Turns a styled box into four vertices and two triangles. The vertices go into a buffer apart
 * from those of meshes, but share the index and command lists, so boxes and meshes keep their
 * drawing order. Each vertex repeats the whole style, which lets Extend batch boxes of different
 * looks.
 */
using System.Numerics;

namespace MonsterFive.Engine;

public sealed partial class DrawList
{
    /// <summary>Room for the antialiased edge.</summary>
    private const float Margin = 1;

    /// <summary>Draws a box into a rectangle; its shadow reaches beyond it.</summary>
    public void DrawBox(Rect rect, BoxStyle style, in Matrix4x4 place, float opacity = 1)
    {
        if (opacity <= 0 || rect.IsEmpty)
            return;
        // Y points up here, so the shadow needs its room at the minimum: with a Drop of 6 the quad
        // reaches 7 below the box and 1 beyond its other sides.
        var quad = Rect.FromCorners(rect.Min - new Vector2(Margin, Margin + style.Drop), rect.Max + new Vector2(Margin));
        Open(style, ref rect, ref quad);
        // Indices have 16 bits and count from _firstBox. A new base also makes Extend start a new
        // command.
        if (_boxes.Count + 4 - _firstBox > MaxIndex)
            _firstBox = _boxes.Count;
        var first = _boxes.Count - _firstBox;
        var corners = _boxes.Grow(4);
        corners[0] = new()
        {
            Half = rect.Size / 2, GradientEnd = style.GradientEnd, Drop = style.Drop, Radius = style.Radius.Fit(rect.Width, rect.Height),
            Border = style.IsDashed ? -style.Border : style.Border, Shine = style.Shine, Lip = style.Lip, Opacity = opacity,
            BorderColor = style.BorderColor, Top = style.Top, Bottom = style.Bottom,
            ShineColor = style.ShineColor, LipColor = style.LipColor, DropColor = style.DropColor,
        };
        corners[1] = corners[2] = corners[3] = corners[0];
        var min = new Vector2(float.MaxValue);
        var max = new Vector2(float.MinValue);
        for (var i = 0; i < 4; i++)
        {
            var point = new Vector2(i is 0 or 1 ? quad.X : quad.Max.X, i is 0 or 3 ? quad.Y : quad.Max.Y);
            corners[i].Position = Vector2.Transform(point, place);
            // Measured from the centre of the rectangle as Open left it, which matches Half above.
            corners[i].Local = (point - rect.Centre) * new Vector2(1, -1);
            min = Vector2.Min(min, corners[i].Position);
            max = Vector2.Max(max, corners[i].Position);
        }
        // Must come before AddIndices: until then, lowering the count undoes everything.
        if (_clip.Hides(min, max))
        {
            _boxes.Count -= 4;
            return;
        }
        AddIndices([0, 1, 2, 2, 3, 0], first);
        Extend(Shader.Box, null, _firstBox, 6, null, null);
    }

    /// <summary>On an open side the box goes on behind its rectangle's edge, so that its outline there is cut off.</summary>
    private static void Open(BoxStyle style, ref Rect rect, ref Rect quad)
    {
        // The quad stops at the old edge while the shape grows by the border's width, so the
        // outline there falls outside the quad.
        var min = rect.Min;
        var max = rect.Max;
        var from = quad.Min;
        var to = quad.Max;
        switch (style.OpenSide)
        {
            case BoxSide.Left:
                from.X = min.X;
                min.X -= style.Border;
                break;
            case BoxSide.Right:
                to.X = max.X;
                max.X += style.Border;
                break;
            case BoxSide.Bottom:
                from.Y = min.Y;
                min.Y -= style.Border;
                break;
            case BoxSide.Top:
                to.Y = max.Y;
                max.Y += style.Border;
                break;
        }
        rect = Rect.FromCorners(min, max);
        quad = Rect.FromCorners(from, to);
    }
}
