namespace MonsterFive.Engine;

/// <summary>Lets a band of light run over the graphics on its object, repeatedly.</summary>
public class ShineEffect : UIComponent
{
    /// <summary>Seconds in which the band crosses it.</summary>
    public float Duration { get; set; } = 0.8f;

    /// <summary>Seconds from one to the next.</summary>
    public float Interval { get; set; } = 2.4f;

    /// <summary>Radius of the corners. Left out, it follows the <see cref="Box"/> on the same object.</summary>
    public float? Radius { get; set; }

    internal void Draw(DrawList list, float alpha)
    {
        var progress = (float)(Clock.GameTime % Interval) / Duration;
        if (progress < 1)
            list.DrawShine(Object.InnerRect, Radius ?? Object.Get<Box>()?.InnerRadius ?? 0, Object.WorldMatrix, progress, alpha);
    }
}
