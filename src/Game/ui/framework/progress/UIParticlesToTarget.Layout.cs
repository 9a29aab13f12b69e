using MonsterFive.Engine;

namespace MonsterFive;

public partial class UIParticlesToTarget
{
    /// <summary>
    /// Icons that jump up and then fly in an arc to their target, where they vanish. Set the system's rate and restart it.
    /// </summary>
    /// <param name="icon">One of the icons in "Art/Icons".</param>
    public static UIObject Build(string icon) => new("Flying " + icon, Place.Centre(0, 0))
    {
        Components =
        [
            new ParticleSystem
            {
                Texture = Widgets.GetIcon(icon)?.Texture,
                IsLocal = true,
                PlaysOnActivation = false,
                Duration = 1.1f,
                Bursts = [(0, 1)],
                Lifetime = 1.3f,
                Speed = new(600, 900),
                Cone = 70,
                Drag = 4,
                Size = 72,
                SizeOverLife = Curve.Linear((0, 0.3f), (0.12f, 1), (0.7f, 0.75f)),
                Angle = new(-20, 20),
            },
            new UIParticlesToTarget
            {
                colorOverDistanceSqr = new((0.0005, Color.White.WithAlpha(0)), (0.004, Color.White)),
                speed = Curve.Linear((0, 0), (0.15f, 300), (1, 6000)),
            },
        ],
    };
}
