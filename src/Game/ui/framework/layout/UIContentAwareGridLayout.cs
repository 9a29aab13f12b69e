using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Rows of children that keep their own widths and share the height. The group becomes as wide as its widest row.</summary>
public sealed class UIContentAwareGridLayout : LayoutGroup
{
    public Vector2 spacing;

    /// <summary>Puts the group's left edge half its width left of its parent's pivot.</summary>
    public bool centerX;

    /// <summary>The padding at both sides grows until the children would fill this width, and stays so.</summary>
    public float minWidth;

    public int rows { get; set => ChangeLayout(ref field, value); } = 1;

    protected override void MeasureWidth()
    {
        WidenPadding();
        var rowHeight = (InnerSize.Y - spacing.Y * (rows - 1) - Padding.Along(Axis.Vertical)) / rows;
        var perRow = (Object.Children.Count + rows - 1) / rows;
        var x = 0f;
        var widest = 0f;
        for (var i = 0; i < LaidOut.Count; i++)
        {
            var child = LaidOut[i];
            var (row, column) = Math.DivRem(i, perRow);
            x = column == 0 ? Padding.Left : x + spacing.X;
            PlaceChild(child, Axis.Horizontal, x);
            PlaceChild(child, Axis.Vertical, Padding.Top + row * (rowHeight + spacing.Y), rowHeight);
            x += child.SizeDelta.X;
            widest = Math.Max(widest, x);
        }
        Object.SizeDelta = Object.SizeDelta with { X = widest + Padding.Right };
        if (centerX)
            Object.LocalPosition = Object.LocalPosition with { X = -Object.Width / 2 };
    }

    private void WidenPadding()
    {
        float needed = Padding.Along(Axis.Horizontal);
        for (var i = 0; i < LaidOut.Count; i++)
            needed += spacing.X + LaidOut[i].SizeDelta.X;
        var extra = (int)(Math.Max(0, minWidth - needed) / 2);
        Padding = Padding with { Left = Padding.Left + extra, Right = Padding.Right + extra };
    }
}
