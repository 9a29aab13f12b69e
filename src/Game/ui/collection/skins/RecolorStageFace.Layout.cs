/*
 * Builds the layers of the recolouring stage and its particles. The order of the children is the
 * order of drawing: light, rainbow and swirls lie behind the disc, and bursts, monster, flash and
 * title in front of it. BuildSwirl and BuildBurst also add their systems to _swirls and _bursts,
 * through which the other half of the class starts and stops them; none plays on activation.
 */
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

public partial class RecolorStageFace
{
    private const float BandWidth = 14;
    private const float DiscSize = 560;

    /// <summary>
    /// Each paint gives one band, one swirl and one burst, and the first is the outermost band.
    /// More paints make the rainbow larger, and the scale Hidden must still bring it behind the
    /// disc.
    /// </summary>
    private static readonly Color[] Paints = [Theme.Danger, Theme.Press, Theme.Waiting, Theme.Yes, Theme.Gems, Theme.Calm];
    /// <summary>
    /// Has no size, so the particles sit on the centre point; the disc and the monster take it with
    /// a size of their own.
    /// </summary>
    private static readonly Place Middle = Place.Centre(0, 10, 0, 0);

    public static UIObject Build(Texture monster, out RecolorStageFace face)
    {
        face = new();
        var disc = Boxes.Disc with { Fill = Theme.Paper, Border = 7 };
        return new("Stage", Place.Fill)
        {
            Components = [face],
            Children =
            [
                face._light = Sunburst.Build(1100).With(new GroupFader { Alpha = 0 }),
                face._rainbow = new("Rainbow", Middle) { Children = [.. Paints.Select(BuildBand)] },
                .. Paints.Select(face.BuildSwirl),
                Widgets.Shape(disc, Middle with { Size = new(DiscSize) }),
                .. Paints.Select(face.BuildBurst),
                face._monster = new("Monster", Middle with { Size = new(690) })
                {
                    Components = [new RawImage { Texture = monster, TakesHits = false }],
                },
                face._flash = Widgets.Veil(Theme.Paper, 0).With(new GroupFader { Alpha = 0 }),
                Widgets.Value(Place.Top(0, 28, 1600, 120), out face._title, 96),
            ],
        };
    }

    /// <summary>One ring of the rainbow, from the outside in.</summary>
    private static UIObject BuildBand(Color paint, int index)
    {
        // The six sizes are 742, 700, 672, 644, 616 and 588; each smaller disc covers all but a
        // rim of 14 of the one before. The first has 14 more for its border of 7 on both sides. At
        // the scale 0.72 the largest is about 534, less than the disc's 560, so the rainbow is
        // hidden.
        var size = DiscSize + 2 * BandWidth * (Paints.Length - index) + (index == 0 ? 14 : 0);
        return Widgets.Shape(Boxes.Disc with { Fill = paint, Border = index == 0 ? 7 : 0 }, Place.Centre(size, size));
    }

    private UIObject BuildSwirl(Color paint)
    {
        // The drops start 700 to 950 from the centre, and the negative speed draws them inward. In
        // a life of 1.1 they cover about 572 to 704, so they fade out near or behind the disc.
        var drops = new ParticleSystem
        {
            Texture = RewardEffects.Spark,
            IsLocal = true,
            PlaysOnActivation = false,
            Loops = true,
            Rate = 9,
            Lifetime = 1.1f,
            Direction = Vector3.UnitZ,
            Cone = 90,
            IsOnRim = true,
            Start = new(700, 950),
            Speed = new(-640, -520),
            Swirl = 110,
            Size = new(56, 96),
            SizeOverLife = Curve.Linear((0, 0), (0.25f, 1), (1, 0.4f)),
            Spin = new(-180, 180),
            ColorOverLife = new((0, paint), (1, paint)),
        };
        _swirls.Add(drops);
        return new("Swirl", Middle) { Components = [drops] };
    }

    private UIObject BuildBurst(Color paint)
    {
        // Throws 14 drops at once for each paint, 84 in all. They start at the disc's edge, 280
        // from the centre, and fly outward while drag slows them.
        var drops = new ParticleSystem
        {
            Texture = RewardEffects.Spark,
            IsLocal = true,
            PlaysOnActivation = false,
            Bursts = [(0, 14)],
            Lifetime = new(1.1f, 1.8f),
            Direction = Vector3.UnitZ,
            Cone = 90,
            IsOnRim = true,
            Start = DiscSize / 2,
            Speed = new(500, 1900),
            Drag = 3,
            Gravity = 320,
            Size = new(56, 110),
            SizeOverLife = Curve.Linear((0, 1), (0.7f, 1), (1, 0)),
            Spin = new(-240, 240),
            ColorOverLife = new((0, paint), (1, paint)),
        };
        _bursts.Add(drops);
        return new("Burst", Middle) { Components = [drops] };
    }
}
