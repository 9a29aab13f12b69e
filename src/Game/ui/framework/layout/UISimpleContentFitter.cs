using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Gives its object the width or height of another rectangle, each time it is laid out.</summary>
public sealed class UISimpleContentFitter : LayoutGroup
{
    public required UIObject targetRect;
    public bool fitX;
    public bool fitY;

    protected override void MeasureWidth()
    {
        var width = fitX ? targetRect.Width : Object.SizeDelta.X;
        var height = fitY ? targetRect.Height : Object.SizeDelta.Y;
        Object.SizeDelta = new(width, height);
    }
}
