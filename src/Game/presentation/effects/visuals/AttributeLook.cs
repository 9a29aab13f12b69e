/*
 * Holds one fixed look per attribute: its colour, the movement of its impact drawing and small
 * pieces, and the spin of its shots. Callers fetch a look through Of, take pictures and colours
 * from it, and hand a particle system to Throw or Carry to have it set up. Throw sets the forces
 * and then relies on Carry for picture, spin and angle, while Carry alone leaves the forces as the
 * caller set them.
 */
using MonsterFive.Engine;
using Attribute = MonsterFive.MonsterDef.Attribute;

namespace MonsterFive;

/// <summary>How an attribute is known in effects: by its three drawings and their motion before its colour.</summary>
/// <param name="ShotSpin">Degrees a second. None: the shot points where it flies.</param>
public sealed record AttributeLook(
    Attribute Attribute, Color Color, ImpactMotion ImpactMotion, PieceMotion PieceMotion, float? ShotSpin = null)
{
    /// <summary>
    /// Must stay above All: static fields are set in textual order, so below it the table would
    /// read an unset range.
    /// </summary>
    private static readonly FloatRange AnyAngle = (0, 360);

    /// <summary>
    /// Of uses the attribute's number as index, so the rows must stand in the enum's numeric order
    /// from 0 without gaps; a misplaced row gives attributes the wrong look without an error.
    /// </summary>
    private static readonly AttributeLook[] All =
    [
        new(Attribute.Normal, Color.Hex("D8D0C0"),
            new() { Lifetime = 0.22f, Angle = (-12, 12), IsInFront = true },
            new() { Gravity = 5, Drag = 3, Spin = 200 }),
        new(Attribute.Fire, Color.Hex("F0642C"),
            new() { Rise = 2.4f, SizeOverLife = Layers.Pop, Lifetime = 0.55f },
            new() { Gravity = -11, Drag = 3.5f }),
        new(Attribute.Water, Color.Hex("3C8CF0"),
            new() { Rise = 2.5f, Gravity = 14 },
            new() { Gravity = 17, Drag = 0.6f, Heading = 90 }),
        new(Attribute.Plant, Color.Hex("5CB848"),
            new() { Spin = -260, Angle = AnyAngle },
            new() { Gravity = 3.5f, Drag = 3, Swirl = 240, Spin = 320 }, ShotSpin: -720),
        new(Attribute.Wind, Color.Hex("A8E0E8"),
            new() { Spin = -620, Angle = AnyAngle, Lifetime = 0.4f },
            new() { Gravity = -4, Drag = 3.5f, Swirl = 460, Spin = 520 }, ShotSpin: 900),
        new(Attribute.Food, Color.Hex("F0B054"),
            new() { Gravity = 6, Angle = AnyAngle, Lifetime = 0.5f },
            new() { Gravity = 17, Drag = 0.8f, Bounce = 0.3f, Spin = 300 }, ShotSpin: -420),
        new(Attribute.Evil, Color.Hex("7038A0"),
            new() { SizeOverLife = Curve.Linear((0, 0.5f), (0.25f, 0.95f), (1, 1.15f)), Spin = 30, Angle = AnyAngle, Lifetime = 0.55f },
            new() { Gravity = 3, Drag = 4, Spin = 40 }),
        new(Attribute.Light, Color.Hex("FFF0A0"),
            new() { Spin = 50, Angle = AnyAngle },
            new() { Drag = 2.5f, Heading = 90 }),
        new(Attribute.Rainbow, Color.Hex("F078C8"),
            new() { Rise = 0.8f, Lifetime = 0.6f },
            new() { Gravity = 9, Drag = 1.2f }),
        new(Attribute.Astral, Color.Hex("5058C8"),
            new() { Spin = 150, Lifetime = 0.6f, SizeOverLife = Layers.Pop },
            new() { Drag = 4.5f, Swirl = 330, Spin = 120 }),
        new(Attribute.Mind, Color.Hex("E060A0"),
            new() { SizeOverLife = Layers.Grow, Count = 2, Interval = 0.22f, Lifetime = 0.36f },
            new() { Drag = 4.5f }, ShotSpin: 0),
        new(Attribute.Electric, Color.Hex("FFD820"),
            new() { Angle = AnyAngle, Count = 4, Interval = 0.09f, Lifetime = 0.09f, ColorOverLife = null },
            new() { Drag = 1.5f, Darts = 16, Heading = 90 }),
        new(Attribute.Fighter, Color.Hex("C03838"),
            new() { Angle = AnyAngle, SizeOverLife = Layers.Pop, Lifetime = 0.34f },
            new() { Drag = 3.5f, Heading = -90 }),
        new(Attribute.Rock, Color.Hex("A08060"),
            new() { Rise = 1, Gravity = 12, Angle = AnyAngle, Lifetime = 0.4f },
            new() { Gravity = 22, Drag = 0.5f, Bounce = 0.4f, Spin = 360 }, ShotSpin: -300),
        new(Attribute.Ki, Color.Hex("40D0B0"),
            new() { SizeOverLife = Layers.Grow, Count = 2, Interval = 0.16f, Lifetime = 0.3f },
            new() { Drag = 2.5f, Heading = 0 }),
        new(Attribute.Bug, Color.Hex("98B020"),
            new() { Spin = -300, Angle = AnyAngle, Lifetime = 0.55f },
            new() { Drag = 1.2f, Darts = 7, Heading = -90 }),
    ];

    /// <summary>The colour made light enough to tint a white shape and keep its ink visible.</summary>
    public Color Light { get; } = Brighten(Color);

    /// <summary>
    /// The enum member's name is the picture's folder, such as Fire/impact below Art/Effects, so
    /// renaming a member loses its three pictures.
    /// </summary>
    public Texture? Impact => Layers.Picture($"{Attribute}/impact");

    public Texture? Shot => Layers.Picture($"{Attribute}/shot");

    public Texture? Piece => Layers.Picture($"{Attribute}/piece");

    public static AttributeLook Of(Attribute attribute) => All[(int)attribute];

    /// <summary>Makes the particles its pieces, on the way that they have.</summary>
    public ParticleSystem Carry(ParticleSystem particles)
    {
        particles.Texture = Piece;
        particles.Spin = (-PieceMotion.Spin, PieceMotion.Spin);
        // A Heading of 0, as Ki has, still counts as set and turns on stretching; only null leaves
        // the pieces unstretched, with an angle between -15 and 15.
        particles.Stretch = PieceMotion.Heading == null ? 0 : 1;
        particles.Angle = PieceMotion.Heading is { } heading ? heading : (-15, 15);
        return particles;
    }

    /// <summary>Makes the particles its pieces, which fall, rise, whirl or dart in their own manner.</summary>
    /// <param name="weight">Share of the gravity: below 1 for a quiet drift.</param>
    public ParticleSystem Throw(ParticleSystem particles, float weight = 1)
    {
        // The weight scales drag and swirl along with gravity, but not darts or bounce: at 0.5,
        // Fire's gravity of -11 becomes -5.5 and its drag of 3.5 becomes 1.75.
        particles.Gravity = PieceMotion.Gravity * weight;
        particles.Drag = PieceMotion.Drag * weight;
        particles.Swirl = PieceMotion.Swirl * weight;
        particles.Darts = PieceMotion.Darts;
        particles.Bounce = PieceMotion.Bounce;
        return Carry(particles);
    }

    private static Color Brighten(Color color)
    {
        // Dividing by this brings the strongest channel to 0.94 and keeps the ratios, thus the
        // hue. At least one channel must be above 0, since black would divide zero by zero.
        var strongest = Math.Max(color.R, Math.Max(color.G, color.B)) / 0.94f;
        // The fifth of white lifts every channel: a strongest one goes from 0.94 to 0.952, and one
        // of 0 becomes 0.2.
        return Color.Lerp(new(color.R / strongest, color.G / strongest, color.B / strongest), Color.White, 0.2f);
    }
}
