/*
 * Wraps a curve that Apply evaluates, and offers ready-made ones. Reverse and InThenOut derive
 * curves from one that eases in. They capture the instance given, and static fields initialize in
 * textual order, so a source curve must stand above those made from it.
 */
namespace MonsterFive.Engine;

/// <summary>An easing function from normalized time, 0 to 1, to progress, which may overshoot.</summary>
public sealed class Ease(Func<float, float> shape)
{
    private const float Overshoot = 1.70158f;

    public static readonly Ease Linear = new(t => t);
    public static readonly Ease InQuad = new(t => t * t);
    public static readonly Ease OutQuad = Reverse(InQuad);
    public static readonly Ease InCubic = new(t => t * t * t);
    public static readonly Ease OutCubic = Reverse(InCubic);
    public static readonly Ease InOutSine = new(t => (1 - MathF.Cos(t * MathF.PI)) / 2);
    public static readonly Ease OutCirc = new(t => MathF.Sqrt(Math.Max(0, t * (2 - t))));
    /// <summary>
    /// Without the check for 0 it would start at 2^-10 instead of 0.
    /// </summary>
    public static readonly Ease InOutExpo = InThenOut(new(t => t <= 0 ? 0 : MathF.Pow(2, 10 * (t - 1))));

    /// <summary>Moves back a little before it starts.</summary>
    public static readonly Ease InBack = new(t => t * t * ((Overshoot + 1) * t - Overshoot));

    /// <summary>Overshoots by a tenth and comes back.</summary>
    public static readonly Ease OutBack = Reverse(InBack);

    public static readonly Ease OutBounce = new(Bounce);

    /// <summary>Stays at 0 until the time is up.</summary>
    public static readonly Ease Jump = new(t => t < 1 ? 0 : 1);

    public float Apply(float time) => shape(time);

    /// <summary>
    /// Half a turn of the curve: OutQuad at 0.25 gives 1 - 0.75 * 0.75 = 0.4375.
    /// </summary>
    private static Ease Reverse(Ease ease) => new(t => 1 - ease.Apply(1 - t));

    private static Ease InThenOut(Ease ease) => new(t => t < 0.5f ? ease.Apply(2 * t) / 2 : 1 - ease.Apply(2 - 2 * t) / 2);

    private static float Bounce(float t)
    {
        const float Steepness = 7.5625f;
        const float Unit = 2.75f;
        // Each assignment shifts t before the last factor reads it, which squares the shifted
        // time. At 1 the last arc gives 0.015625 + 0.984375 = 1.
        return t switch
        {
            < 1 / Unit => Steepness * t * t,
            < 2 / Unit => Steepness * (t -= 1.5f / Unit) * t + 0.75f,
            < 2.5f / Unit => Steepness * (t -= 2.25f / Unit) * t + 0.9375f,
            _ => Steepness * (t -= 2.625f / Unit) * t + 0.984375f,
        };
    }
}
