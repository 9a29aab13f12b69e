namespace MonsterFive.Engine;

/// <summary>Lets a band of light run over the graphics on its object, again and again.</summary>
public class ShineEffect : UIComponent
{
    /// <summary>Seconds for one way across.</summary>
    public float Duration { get; set; } = 0.8f;

    /// <summary>Seconds from one to the next.</summary>
    public float Interval { get; set; } = 2.4f;

    /// <summary>Radius of the corners. Left out, it follows the <see cref="Box"/> on the same object.</summary>
    public float? Radius { get; set; }

    internal void Draw(DrawList list, float alpha)
    {
        var way = (float)(Clock.GameTime % Interval) / Duration;
        if (way < 1)
            list.DrawShine(Object.InnerRect, Radius ?? Object.Get<Box>()?.InnerRadius ?? 0, Object.WorldMatrix, way, alpha);
    }
}
