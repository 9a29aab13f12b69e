using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>When it starts, stretches its object from the parent's lower left to its own upper anchor, up to a maximum size.</summary>
public sealed class UIMatchParentSize : UIComponent
{
    /// <summary>0 for no limit.</summary>
    public float maxHeight;

    /// <summary>0 for no limit.</summary>
    public float maxWidth;

    public void AdjustSize()
    {
        Object.Position = Object.Parent!.Position;
        Object.SizeDelta = Vector2.Zero;
        Object.AnchorMin = Vector2.Zero;
        Object.Size = new(UIClampSize.Limit(Object.Width, maxWidth), UIClampSize.Limit(Object.Height, maxHeight));
    }

    protected override void OnStart() => AdjustSize();
}
