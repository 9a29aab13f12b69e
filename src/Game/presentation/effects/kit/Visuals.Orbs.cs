using System.Numerics;
using MonsterFive.Engine;
using Attribute = MonsterFive.MonsterDef.Attribute;

namespace MonsterFive;

/// <summary>Visuals of orbs and of what covers an area.</summary>
public static partial class Visuals
{
    /// <summary>An <see cref="Orb"/> with a drawing of its own, and a tail that shows its way.</summary>
    /// <param name="spin">Degrees a second.</param>
    public static AssetReference Orbiting(string sign, Attribute attribute, float size, float spin = 0)
    {
        return Define($"Orbiting_{sign}", attribute, Build);

        SceneObject Build(AttributeLook look)
        {
            var color = look.Light.WithAlpha(0.8f);
            var tail = new Trail { Texture = Layers.Shape("beam"), Color = color, Width = 0.35f * size, Lifetime = 0.2f, MaxLength = 2 };
            SceneObject[] layers =
            [
                Layers.Steady(Layers.Glow, look.Light.WithAlpha(0.6f), 1.7f * size),
                new("Tail") { Components = [tail] },
                BuildWake(look, rate: 5),
                Layers.Steady(GetSign(sign), Color.White, size, spin: spin),
            ];
            return BuildFlying(layers, scale: 1);
        }
    }

    /// <summary>Lasting: a burning floor of radius 1, for <see cref="FlameOceanVisuals"/> to scale.</summary>
    public static AssetReference FlameSea() => Define("FlameSea", Attribute.Fire, look => ParticleVisual.Build(
    [
        Layers.Steady(Layers.Shape("disc"), look.Color.WithAlpha(0.55f), 2, growTime: 0.05f, isFlat: true),
        BuildFlames(look, rate: 110, isOnRim: false),
        BuildFlames(look, rate: 90, isOnRim: true),
    ], []));

    /// <summary>Lasting: a whirlpool under the feet, and drops that it spins around the body.</summary>
    public static AssetReference Whirlpool() => Define("Whirlpool", Attribute.Water, look => ParticleVisual.Build(
    [
        Layers.Steady(GetSign("whirlpool"), Color.White.WithAlpha(0.9f), 4.2f, spin: 540, isFlat: true),
        Layers.Steady(GetSign("whirlpool"), Color.White.WithAlpha(0.6f), 4, spin: 540, height: Arena.MonsterCentre),
    ],
    [BuildCircling(look.Piece, count: 7, radius: 1.5f, swirl: 420, height: 0.4f)]));

    /// <summary>Lasting: a ringed planet around the origin.</summary>
    public static AssetReference Planet() => Define("Planet", Attribute.Astral, look => ParticleVisual.Build(
        [Layers.Steady(Layers.Glow, look.Light.WithAlpha(0.7f), 4, growTime: 0.8f)],
        [Layers.Steady(GetSign("planet"), Color.White, 2.8f, growTime: 0.8f, spin: 14)]));

    private static SceneObject BuildFlames(AttributeLook look, float rate, bool isOnRim) => Layers.Of(
        new()
        {
            Texture = look.Piece, IsLocal = true, Loops = true, Rate = rate, Radius = 0.97f, IsOnRim = isOnRim, Direction = Vector3.UnitY,
            Speed = 0.06f, Lifetime = (0.6, 0.9), Size = (0.045, 0.075), SizeOverLife = Layers.Swell,
        },
        height: 0.06f);
}
