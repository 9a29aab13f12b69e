using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The layers that a <see cref="ParticleVisual"/> is made of, and the curves of their lives.</summary>
public static class Layers
{
    /// <summary>Seconds: longer than any battle.</summary>
    public const float Forever = 1000;

    /// <summary>Overshoots at once, settles, and shrinks away.</summary>
    public static readonly Curve Pop = Curve.Linear((0, 0.45f), (0.14f, 1.12f), (0.3f, 1), (0.7f, 0.95f), (1, 0));

    /// <summary>A size curve for fading particles: nearly full size at once, then slow growth.</summary>
    public static readonly Curve Splash = Curve.Linear((0, 0.45f), (0.15f, 0.92f), (0.4f, 1), (1, 1.08f));
    public static readonly Curve Grow = new(new(0, 0.25f, 0, 2.2f), new(1, 1));
    public static readonly Curve Shrink = Curve.Linear((0, 1), (0.6f, 0.9f), (1, 0));
    public static readonly Curve Swell = Curve.Linear((0, 0), (0.25f, 1), (0.7f, 1), (1, 0));

    public static readonly Gradient FadeOut = new((0, Color.White), (0.68, Color.White), (1, Color.White.WithAlpha(0)));
    public static readonly Gradient FadeInAndOut =
        new((0, Color.White.WithAlpha(0)), (0.2, Color.White), (0.7, Color.White), (1, Color.White.WithAlpha(0)));

    public static Texture? Glow => Picture("glow");

    /// <summary>For a life of <see cref="Forever"/>. Its end is seen only when the visual is finished, which hurries through it.</summary>
    public static Curve GrowAndStay(float growTime) =>
        Curve.Linear((0, 0.2f), (0.4f * growTime / Forever, 0.7f), (growTime / Forever, 1), (0.4f, 1.05f), (1, 0));

    /// <summary>A picture of "Art/Effects".</summary>
    public static Texture? Picture(string name) => Assets.Get<Texture>("Art/Effects/" + name);

    /// <summary>A white drawing with an ink outline, to be tinted.</summary>
    public static Texture? Shape(string name) => Picture("Shapes/" + name);

    public static SceneObject Of(ParticleSystem particles, float height = 0) => new(particles.Texture?.Name ?? "Particles")
    {
        LocalPosition = new(0, height, 0),
        Components = [particles],
    };

    /// <summary>A layer whose +z points into the screen: with that direction, a cone of 90° on its rim spreads like spokes.</summary>
    public static SceneObject FacingCamera(ParticleSystem particles, float height = 0)
    {
        var layer = Of(particles, height);
        layer.Add<Billboard>();
        return layer;
    }

    /// <summary>One picture that shows once.</summary>
    public static SceneObject Stamp(
        Texture? picture, Color color, float size, float lifetime, Curve sizeOverLife,
        FloatRange angle = default, float height = 0, float delay = 0) => Of(
        new()
        {
            Texture = picture, Color = color, IsLocal = true, Bursts = [(0, 1)], Delay = delay, Duration = 0.1f,
            Lifetime = lifetime, Size = size, SizeOverLife = sizeOverLife, ColorOverLife = FadeOut, Angle = angle,
        },
        height);

    /// <summary>One picture that grows in some seconds and stays until its visual is finished.</summary>
    public static SceneObject Steady(
        Texture? picture, Color color, float size, float growTime = 0.2f, float spin = 0, float height = 0, bool isFlat = false) =>
        Of(SteadyParticle(picture, color, size, growTime, spin, isFlat), height);

    /// <inheritdoc cref="Steady"/>
    public static ParticleSystem SteadyParticle(
        Texture? picture, Color color, float size, float growTime, float spin = 0, bool isFlat = false) => new()
    {
        Texture = picture, Color = color, IsLocal = true, IsFlat = isFlat, Loops = true, Duration = Forever, Bursts = [(0, 1)],
        Lifetime = Forever, Size = size, Spin = spin, SizeOverLife = GrowAndStay(growTime),

        // Too slow to be seen, but a stretched picture turns by it.
        Direction = Vector3.UnitZ, Speed = 1e-4f,
    };

    /// <summary>A ring that spreads over the floor.</summary>
    public static SceneObject FloorRing(Color color, float size, float lifetime = 0.5f) => Of(new()
    {
        Texture = Shape("ring"), Color = color, IsLocal = true, IsFlat = true, Bursts = [(0, 1)], Duration = 0.1f,
        Lifetime = lifetime, Size = size, SizeOverLife = Grow, ColorOverLife = FadeOut,
    });

    /// <summary>Lines that shoot out to all sides of the screen.</summary>
    public static SceneObject SpeedLines(Color color, int count, float reach = 1) => FacingCamera(new()
    {
        Texture = Shape("line"), Color = color, IsLocal = true, Bursts = [(0, count)], Duration = 0.1f,
        Direction = Vector3.UnitZ, Cone = 90, IsOnRim = true, Start = 1.2f * reach, Speed = (9 * reach, 14 * reach), Drag = 9,
        Lifetime = (0.22, 0.32), Size = (0.55, 0.75), Stretch = 1.8f, SizeOverLife = Shrink,
    });

    /// <summary>Clouds that roll outwards over the floor.</summary>
    public static SceneObject Dust(int count, float height = 0.2f) => Of(
        new()
        {
            Texture = Shape("dust"), Color = Theme.Paper, Bursts = [(0, count)], Duration = 0.1f, Cone = 84, IsOnRim = true, Start = 0.7f,
            Speed = (3, 5), Drag = 5, Lifetime = (0.35, 0.55), Size = (0.5, 0.8), SizeOverLife = Pop, Angle = (-30, 30),
        },
        height);
}
