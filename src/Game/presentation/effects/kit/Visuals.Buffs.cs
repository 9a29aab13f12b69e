/*
 * Builds the pictures of heals, buffs and debuffs, either as a single burst or as a quiet loop.
 * Most of the work lies in a few shared builders: BuildDrift scatters pieces around the body,
 * BuildCircling keeps a fixed number in orbit, and BuildOnBothSides sets a column to the left and
 * right of the drawing. Arrows for gains and losses come from the same two builders, turned over
 * by isUp. Heights count from the feet, where these visuals stand. Other visuals of the class,
 * such as Rage and Whirlpool, use BuildDrift and BuildCircling too, so a change there reaches
 * them.
 */
using System.Numerics;
using MonsterFive.Engine;
using Attribute = MonsterFive.MonsterDef.Attribute;

namespace MonsterFive;

/// <summary>Visuals of heals, buffs and debuffs. All stand at its feet; lasting ones are quiet enough for three at once.</summary>
public static partial class Visuals
{
    /// <summary>Just outside a monster's drawing.</summary>
    private const float AuraRadius = 1.3f;
    /// <summary>
    /// The stars of Dizzy circle here. Sleep starts lower, at 1.9, because its snores drift
    /// upwards.
    /// </summary>
    private const float HeadHeight = 2.55f;

    /// <summary>
    /// Heals keep this green whatever their attribute; the attribute shows only in the fountain's
    /// pieces.
    /// </summary>
    private static readonly Color HealColor = Color.Hex("6FF0B4");

    /// <summary>Once: green crosses rise with the attribute's pieces.</summary>
    public static AssetReference HealBurst(Attribute attribute, Power power) => Define("HealBurst", attribute, power, BuildHealBurst);

    /// <summary>Once: arrows shoot upwards.</summary>
    public static AssetReference Boost(Attribute attribute) => Define("Boost", attribute, look =>
        ParticleVisual.Build([Layers.FloorRing(look.Light, 4.6f), BuildFountain(look, 7)], BuildArrowBurst(look, isUp: true)));

    /// <summary>Once: arrows fall.</summary>
    public static AssetReference Weaken(Attribute attribute) => Define("Weaken", attribute, look =>
        ParticleVisual.Build([Layers.FloorRing(look.Color, 4)], BuildArrowBurst(look, isUp: false)));

    /// <summary>Lasting: a few of the attribute's pieces drift around the monster.</summary>
    public static AssetReference Aura(Attribute attribute) => Define("Aura", attribute, look =>
        ParticleVisual.Build([BuildDrift(look, rate: 4)], [BuildDrift(look, rate: 1.5f)]));

    /// <summary>Lasting: arrows rise among the pieces.</summary>
    public static AssetReference AuraUp(Attribute attribute) => Define("AuraUp", attribute, look =>
        ParticleVisual.Build([BuildDrift(look, rate: 2)], BuildArrowColumns(look, isUp: true)));

    /// <summary>Lasting: arrows sink among the pieces.</summary>
    public static AssetReference AuraDown(Attribute attribute) => Define("AuraDown", attribute, look =>
        ParticleVisual.Build([BuildDrift(look, rate: 2)], BuildArrowColumns(look, isUp: false)));

    /// <summary>Lasting: a clear bubble.</summary>
    public static AssetReference Shield(Attribute attribute) => Define("Shield", attribute, look =>
        ParticleVisual.Build([], [Layers.Steady(Layers.Shape("bubble"), look.Light.WithAlpha(0.85f), 3.5f, height: Arena.MonsterCentre)]));

    /// <summary>Lasting: pieces circle the feet.</summary>
    public static AssetReference Circle(Attribute attribute) => Define("Circle", attribute, look =>
        ParticleVisual.Build([BuildCircling(look.Piece, count: 6, radius: 1.6f, swirl: 90, height: 0.25f)], []));

    /// <summary>Lasting: a turning sign on the floor.</summary>
    public static AssetReference Field(Attribute attribute) => Define("Field", attribute, look =>
        ParticleVisual.Build([Layers.Steady(Layers.Shape("sigil"), look.Light.WithAlpha(0.7f), 4.4f, spin: -25, isFlat: true)], []));

    /// <summary>Lasting: a web holds the feet.</summary>
    public static AssetReference Snare(Attribute attribute) => Define("Snare", attribute, look =>
        ParticleVisual.Build([Layers.Steady(Layers.Shape("web"), look.Light, 4.2f, isFlat: true)], []));

    /// <summary>Lasting: stars circle the head.</summary>
    public static AssetReference Dizzy() => Define("Dizzy", () => ParticleVisual.Build(
        [], [BuildCircling(AttributeLook.Of(Attribute.Astral).Piece, count: 4, radius: 0.85f, swirl: 260, HeadHeight)]));

    /// <summary>Lasting: snores float away from the head.</summary>
    public static AssetReference Sleep() => Define("Sleep", () => ParticleVisual.Build([],
    [
        Layers.FacingCamera(new()
        {
            Texture = Layers.Shape("sleep"), IsLocal = true, Loops = true, Bursts = [(0, 1)], Duration = 0.65f,
            Direction = new(0.7f, 1, 0), Start = 0.5f, Speed = 1.1f, Lifetime = 1.9f, Size = 1, Angle = (-20, 5),
            SizeOverLife = Layers.Grow, ColorOverLife = Layers.FadeOut,
        }, height: 1.9f).With(new DistanceScale(near: 0.6f, far: 1.1f)),
    ]));

    /// <summary>
    /// ScaleOf goes into the ring and the glow rather than to Build, so the crosses keep their
    /// distance from the drawing at every power. A light heal has just the ring and the crosses.
    /// </summary>
    private static SceneObject BuildHealBurst(AttributeLook look, Power power)
    {
        var count = 2 + (int)power;
        // Each side gets count crosses, one after another instead of in one burst. For a count of
        // 3 the Rate is 7.5, and 7.5 × 0.41 = 3.075: the extra 0.01 seconds keeps rounding from
        // losing the last cross, yet is too short for a fourth.
        var crosses = BuildOnBothSides(0.3f, side => new()
        {
            Texture = Layers.Shape("plus"), Color = HealColor, IsLocal = true, Rate = count / 0.4f, Duration = 0.41f, Radius = 0.45f,
            Speed = (2.4, 3.8), Drag = 0.8f, Lifetime = (0.7, 1), Size = (0.45, 0.6 + 0.08 * (int)power), SizeOverLife = Layers.Pop,
        });
        List<SceneObject> behind = [Layers.FloorRing(HealColor, 4.6f * ScaleOf(power), lifetime: 0.6f)];
        if (power > Power.Light)
        {
            var size = 5 * ScaleOf(power);
            behind.Add(Layers.Stamp(Layers.Glow, HealColor.WithAlpha(0.7f), size, 0.8f, Layers.Splash, height: Arena.MonsterCentre));
            // Three pieces for each cross of one side, so a count of 3 throws 9.
            behind.Add(BuildFountain(look, 3 * count));
        }
        return ParticleVisual.Build([.. behind], crosses);
    }

    /// <summary>
    /// Starts on a rim of 1.5, outside AuraRadius, so the pieces rise around the drawing and not
    /// across it. Drag slows them while Swirl bends their way around the monster.
    /// </summary>
    private static SceneObject BuildFountain(AttributeLook look, int count) => Layers.Of(look.Carry(new()
    {
        IsLocal = true, Bursts = [(0, count)], Duration = 0.1f, Radius = 1.5f, IsOnRim = true, Speed = (3.5, 7), Drag = 2, Swirl = 160,
        Lifetime = (0.6, 0.9), Size = (0.4, 0.6), SizeOverLife = Layers.Pop,
    }), height: 0.2f);

    /// <summary>
    /// Three arrows a side, all started within the Duration of 0.3. For isUp the start height, the
    /// Direction and the Angle must change together, or arrows would point against their flight.
    /// Drag matters for falling ones: without it they would cover 6.5 × 0.55 ≈ 3.6, more than their
    /// start height of 2.9, and end below the floor.
    /// </summary>
    private static SceneObject[] BuildArrowBurst(AttributeLook look, bool isUp) => BuildOnBothSides(isUp ? 0.3f : 2.9f, side => new()
    {
        Texture = Layers.Shape("arrow"), Color = look.Light, IsLocal = true, Bursts = [(0, 1), (0.12f, 1), (0.24f, 1)], Duration = 0.3f,
        Direction = isUp ? Vector3.UnitY : -Vector3.UnitY, Angle = isUp ? 0 : 180, Radius = 0.3f, Speed = 6.5f, Drag = 2,
        Lifetime = 0.55f, Size = (0.6, 0.8), SizeOverLife = Layers.Pop,
    });

    /// <summary>
    /// The Delay is 0.03 seconds on side −1 and 0.67 on side 1, about half of the 1.3 second loop,
    /// so the sides take turns. A Lifetime shorter than the loop leaves one arrow a side at a time.
    /// It travels 1.4 × 1.1 ≈ 1.5: from 0.5 up to 2.0, or from 2.3 down to 0.8.
    /// </summary>
    private static SceneObject[] BuildArrowColumns(AttributeLook look, bool isUp) => BuildOnBothSides(isUp ? 0.5f : 2.3f, side => new()
    {
        Texture = Layers.Shape("arrow"), Color = look.Light, IsLocal = true,
        Loops = true, Bursts = [(0, 1)], Duration = 1.3f, Delay = 0.35f + 0.32f * side,
        Direction = isUp ? Vector3.UnitY : -Vector3.UnitY, Angle = isUp ? 0 : 180, Radius = 0.25f, Speed = 1.4f,
        Lifetime = 1.1f, Size = 0.52f, SizeOverLife = Layers.Swell,
    });

    /// <summary>A layer on each side of the drawing, so that nothing crosses the face.</summary>
    /// <param name="create">Is given −1 and 1.</param>
    private static SceneObject[] BuildOnBothSides(float height, Func<int, ParticleSystem> create)
    {
        return [Build(-1), Build(1)];

        SceneObject Build(int side)
        {
            // Called once for each side, so create has to return a new ParticleSystem each time; a
            // shared one would tie both layers to the same object.
            var layer = Layers.Of(create(side));
            // Replaces the position that the layer was built with, so height has to be given here
            // and not to Layers.Of.
            layer.LocalPosition = new(side * AuraRadius, height, 0);
            return layer;
        }
    }

    /// <summary>
    /// Pieces start just inside AuraRadius and move outwards, so they leave the face free. They
    /// live about a second, so the rate is roughly the number in sight: 4 behind and 1 or 2 in
    /// front for Aura. Without IsLocal they stay behind when the monster moves.
    /// </summary>
    private static SceneObject BuildDrift(AttributeLook look, float rate) => Layers.FacingCamera(look.Throw(new()
    {
        Loops = true, Rate = rate, Direction = Vector3.UnitZ, Cone = 90, IsOnRim = true, Start = (1.05, 1.25), Speed = (0.3, 0.7),
        Lifetime = (0.8, 1.1), Size = (0.32, 0.48), SizeOverLife = Layers.Swell,
    }, weight: 0.15f), Arena.MonsterCentre);

    /// <summary>
    /// One burst makes all the pieces, and they last as long as the loop itself. A shorter Duration
    /// would add another count of them at each repeat, on top of those still circling. IsLocal
    /// keeps the ring with the monster.
    /// </summary>
    private static SceneObject BuildCircling(Texture? picture, int count, float radius, float swirl, float height) => Layers.Of(
        new()
        {
            Texture = picture, IsLocal = true, Loops = true, Duration = Layers.Forever, Bursts = [(0, count)],
            Radius = radius, IsOnRim = true, Swirl = swirl,
            Lifetime = Layers.Forever, Size = 0.5f, SizeOverLife = Layers.GrowAndStay(0.2f),
        },
        height);
}
