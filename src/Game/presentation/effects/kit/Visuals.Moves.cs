using System.Numerics;
using MonsterFive.Engine;
using Attribute = MonsterFive.MonsterDef.Attribute;

namespace MonsterFive;

/// <summary>Visuals of single skills: herds, arrows, molehills and the like.</summary>
public static partial class Visuals
{
    /// <summary>Across and along the arena, from the herd's middle.</summary>
    private static readonly Vector2[] HerdPlaces =
        [new(-1.9f, -0.8f), new(1.9f, -0.4f), new(-0.9f, -2.6f), new(1, -3.2f), new(-2.6f, -3.8f)];

    /// <summary>Lasting, at the feet: drums that gallop along.</summary>
    public static AssetReference Herd() => Define("Herd", () => BuildHerd(floor: 0, order: -1));

    /// <summary>The same herd as a projectile, whose middle flies one unit above the floor.</summary>
    public static AssetReference HerdWave() => Define("HerdWave", () => BuildHerd(floor: -1, order: 0));

    /// <summary>A projectile with a thin streak.</summary>
    public static AssetReference Arrow(Attribute attribute) => Define("Arrow", attribute, look =>
    {
        var dart = Layers.SteadyParticle(Layers.Shape("dart"), look.Light, 2.1f, growTime: 0.05f);
        dart.Stretch = 1;
        var streak = BuildStreak(look, width: 0.3f).With(new LinkTrailWithMonsterView());
        return BuildFlying([streak, BuildWake(look, rate: 14), Layers.Of(dart)], scale: 1);
    });

    /// <summary>Lasting, at the feet: a band that a fast monster draws behind it.</summary>
    public static AssetReference Slipstream(Attribute attribute) => Define("Slipstream", attribute, look =>
    {
        SceneObject[] layers = [BuildStreak(look, width: 1.3f), BuildWake(look, rate: 26)];
        foreach (var layer in layers)
            layer.LocalPosition = new(0, Arena.MonsterCentre, 0);
        return ParticleVisual.Build(layers, []);
    });

    /// <summary>Lasting, on the floor: a mound that throws up earth.</summary>
    public static AssetReference Molehill() => Define("Molehill", Attribute.Rock, look =>
    {
        var clods = look.Throw(new()
        {
            Loops = true, Rate = 22, Cone = 45, Speed = (3, 5.5), Lifetime = (0.4, 0.6), Size = (0.3, 0.5), SizeOverLife = Layers.Shrink,
        });
        var mound = Layers.Steady(Layers.Picture("Props/molehill"), Color.White, 2.3f, growTime: 0.12f, height: 0.5f);
        return ParticleVisual.Build([Layers.Of(clods, height: 0.4f), mound], []);
    });

    /// <summary>Lasting, at the feet: flames all around, in one layer so that it can be thickened.</summary>
    public static AssetReference Rage() => Define("Rage", Attribute.Fire, look => ParticleVisual.Build([BuildDrift(look, rate: 9)], []));

    /// <summary>Lasting, on the floor, where it hides nothing however far it is scaled up.</summary>
    public static AssetReference Gathering(Attribute attribute) => Define("Gathering", attribute, look => ParticleVisual.Build(
    [
        Layers.Steady(Layers.Glow, look.Light.WithAlpha(0.6f), 3.4f, isFlat: true),
        Layers.Steady(Layers.Shape("sigil"), look.Light.WithAlpha(0.8f), 2.6f, spin: 120, isFlat: true),
    ], []));

    /// <summary>Lasting, for <see cref="FX.AroundCaster"/>: pieces that are drawn from the target to the caster.</summary>
    public static AssetReference Drain(Attribute attribute) => Define("Drain", attribute, look =>
    {
        var pieces = look.Carry(new() { Loops = true, Rate = 14, Lifetime = 0.8f, Size = (0.6, 0.9), SizeOverLife = Layers.Swell });
        var path = new ParticleToTarget { particleSystem = pieces, isReversed = true };
        return ParticleVisual.Build([Layers.Of(pieces, Arena.MonsterCentre)], []).With(path);
    });

    /// <summary>Once, at the middle: a grimace looms behind the monster.</summary>
    public static AssetReference Fright() => Define("Fright", () => ParticleVisual.Build(
        [Layers.Stamp(Layers.Picture("Props/grimace"), Color.White, 4.4f, 0.8f, Layers.Splash, height: 1.1f)],
        [Layers.SpeedLines(Color.White, 8)],
        evensPerspective: true));

    private static SceneObject BuildStreak(AttributeLook look, float width) => new("Streak")
    {
        Components = [new Trail { Texture = Layers.Shape("beam"), Color = look.Light, Width = width, Lifetime = 0.25f }],
    };

    /// <param name="order">Below a monster's view, −1 keeps the herd off its face.</param>
    private static SceneObject BuildHerd(float floor, int order)
    {
        var drum = new Sprite("drum", Layers.Picture("Props/drum")!, pivot: new(0.5f, 0));
        var herd = new SceneObject("Herd") { LocalPosition = new(0, floor, 0) };
        foreach (var (index, place) in HerdPlaces.Index())
        {
            var runner = new SceneObject("Drum")
            {
                LocalScale = new(0.7f),
                Components = [new SpriteRenderer { Sprite = drum, Order = order }, new Billboard(), new Gallop(phase: index)],
            };
            var spot = new SceneObject("Spot")
            {
                LocalPosition = new(place.X, 0, place.Y),
                Components = [new EdgeFade()],
                Children = [GroundShadow.Build(1.6f), runner],
            };
            spot.SetParent(herd, keepPlace: false);
        }
        return new("Visual") { Children = [herd] };
    }
}
