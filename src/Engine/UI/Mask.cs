namespace MonsterFive.Engine;

/// <summary>Clips its children, and their hits, to its object's border.</summary>
public class Mask : UIComponent
{
    /// <summary>Radius of the corners. Left out, it follows the <see cref="Box"/> on the same object.</summary>
    public float? Radius { get; set; }

    internal float DrawnRadius => Radius ?? Object.Get<Box>()?.InnerRadius ?? 0;
}
