using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// A cell of a <see cref="RecyclingList"/>. Its edges are relative to its anchor; setting one sets the other coordinate to 0.
/// </summary>
public abstract class RecyclingCell : UIComponent
{
    public const int NoRow = -1;

    /// <summary>The row that it shows.</summary>
    public int dataIndex { get; internal set; } = NoRow;

    public float Width { get => Object.SizeDelta.X; set => Object.SizeDelta = new(value, Height); }

    public float Height { get => Object.SizeDelta.Y; set => Object.SizeDelta = new(Width, value); }

    public float Left { get => Object.AnchoredPosition.X + Min.X; set => Object.AnchoredPosition = new(value - Min.X, 0); }

    public float Right { get => Object.AnchoredPosition.X + Max.X; set => Object.AnchoredPosition = new(value - Max.X, 0); }

    public float Top { get => Object.AnchoredPosition.Y + Max.Y; set => Object.AnchoredPosition = new(0, value - Max.Y); }

    public float Bottom { get => Object.AnchoredPosition.Y + Min.Y; set => Object.AnchoredPosition = new(0, value - Min.Y); }

    /// <summary>The template it was made from: it serves only rows of that kind.</summary>
    internal Template Template { get; set; }

    private Vector2 Min => Object.LocalRect.Min;

    private Vector2 Max => Object.LocalRect.Max;

    public void SetAnchors(Vector2 min, Vector2 max)
    {
        Object.AnchorMin = min;
        Object.AnchorMax = max;
    }

    /// <summary>Stretches it between its anchors, with these margins.</summary>
    public void SetOffsetHorizontal(float left, float right) => Inset(0, left, right);

    /// <inheritdoc cref="SetOffsetHorizontal"/>
    public void SetOffsetVertical(float top, float bottom) => Inset(1, bottom, top);

    // One axis alone: far down a long list, the other would lose precision on its way through the offsets.
    private void Inset(int axis, float atMin, float atMax)
    {
        var size = Object.SizeDelta;
        var position = Object.AnchoredPosition;
        size[axis] = -atMin - atMax;
        position[axis] = atMin + size[axis] * Object.Pivot[axis];
        Object.SizeDelta = size;
        Object.AnchoredPosition = position;
    }
}
