using System.Numerics;
using MonsterFive.Engine;
using Attribute = MonsterFive.MonsterDef.Attribute;

namespace MonsterFive;

/// <summary>Drawings of "Art/Effects/Signs" that tell one buff from all others. What lasts stands at the feet.</summary>
public static partial class Visuals
{
    /// <summary>Lasting: the drawing hangs over the head.</summary>
    /// <param name="spin">Degrees a second.</param>
    public static AssetReference Overhead(string sign, float size = 1.4f, int spin = 0) => Define($"Overhead_{sign}", () =>
        ParticleVisual.Build([], [Layers.Steady(GetSign(sign), Color.White, size, spin: spin, height: HeadHeight + size / 4)]));

    /// <summary>Lasting: the drawing stands on the floor and grows for some seconds.</summary>
    public static AssetReference Planted(string sign, float growTime) => Define($"Planted_{sign}", () =>
        ParticleVisual.Build([Layers.Steady(GetSign(sign), Color.White, 1.7f, growTime, height: 0.5f)], []));

    /// <summary>Once: what is left of something that stood on the floor.</summary>
    public static AssetReference Crumbs(Attribute attribute) => Define("Crumbs", attribute, look =>
        ParticleVisual.Build([Layers.Dust(6)], [Layers.Of(look.Throw(new()
        {
            Bursts = [(0, 7)], Duration = 0.1f, Cone = 60, Start = 0.3f, Speed = (3, 5), Lifetime = (0.5, 0.8), Size = (0.3, 0.5),
            SizeOverLife = Layers.Shrink,
        }), height: 0.5f)]));

    /// <summary>Lasting: small copies of the drawing float up on both sides.</summary>
    public static AssetReference Rising(string sign) => Define($"Rising_{sign}", () => BuildSignColumns(sign, Vector3.UnitY, height: 0.9f));

    /// <summary>Lasting: small copies of the drawing run down on both sides.</summary>
    public static AssetReference Dripping(string sign) =>
        Define($"Dripping_{sign}", () => BuildSignColumns(sign, -Vector3.UnitY, height: 1.9f));

    /// <summary>The drawing as a projectile.</summary>
    public static AssetReference Thrown(string sign) => Define($"Thrown_{sign}", () =>
        ParticleVisual.Build([], [Layers.Steady(GetSign(sign), Color.White, 1.4f, growTime: 0.05f, spin: 300)]));

    /// <summary>Once: the attribute's pieces come down from the sky.</summary>
    public static AssetReference Downpour(Attribute attribute) => Define("Downpour", attribute, look => ParticleVisual.Build([],
    [
        Layers.Of(new()
        {
            Texture = look.Piece, IsLocal = true, Bursts = [(0, 1), (0.05f, 1), (0.1f, 1)], Duration = 0.15f, Radius = 0.6f,
            Direction = -Vector3.UnitY, Speed = 22, Lifetime = 0.22f, Size = (0.9, 1.3),
        }, height: 6),
    ]));

    private static Texture? GetSign(string name) => Layers.Picture("Signs/" + name);

    private static SceneObject BuildSignColumns(string sign, Vector3 direction, float height)
    {
        var columns = BuildOnBothSides(height, side => new()
        {
            Texture = GetSign(sign), IsLocal = true, Loops = true, Bursts = [(0, 1)], Duration = 0.7f, Delay = 0.18f + 0.17f * side,
            Direction = direction, Radius = 0.3f, Speed = 1.4f, Lifetime = 1.1f, Size = (0.55, 0.75), SizeOverLife = Layers.Swell,
        });
        return ParticleVisual.Build([], columns);
    }
}
