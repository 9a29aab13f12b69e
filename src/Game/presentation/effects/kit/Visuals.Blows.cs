/*
 * Builds the pictures of an attack: the wind-up, the blow, the run towards it and the breaking
 * floor. Each public method hands Define a name, its attribute or power if it has them, and a
 * builder that turns an AttributeLook into a SceneObject. The builders sort their layers into a
 * list behind the monster and one in front, which ParticleVisual.Build joins. BuildBurst is the
 * shared core of Burst, MeleeHit and the Impact of projectiles. Bursts and eruptions leave the
 * scaling by power to Build, while the cast glow works its scale into single layers.
 */
using System.Numerics;
using MonsterFive.Engine;
using Attribute = MonsterFive.MonsterDef.Attribute;

namespace MonsterFive;

/// <summary>The three beats of a blow: the wind-up, the hit, and the pieces that settle.</summary>
public static partial class Visuals
{
    /// <summary>
    /// Not multiplied by the power's scale, so a stronger cast has a larger emblem at the same
    /// height.
    /// </summary>
    private const float EmblemHeight = 3.2f;

    /// <summary>Lasting, at the feet: a circle on the floor, pieces that gather, and the attribute's sign swelling overhead.</summary>
    public static AssetReference CastGlow(Attribute attribute, Power power) => Define("CastGlow", attribute, power, BuildCastGlow);

    /// <summary>Once, at the middle of what is hit: a flash, the attribute's large drawing, and its pieces.</summary>
    public static AssetReference Burst(Attribute attribute, Power power) =>
        Define("Burst", attribute, power, (look, size) => BuildBurst(look, size, extra: []));

    /// <summary>A <see cref="Burst"/> with the sweep of a blow across it.</summary>
    public static AssetReference MeleeHit(Attribute attribute, Power power) => Define("MeleeHit", attribute, power, (look, size) =>
    {
        // The slash joins the front list, so it is left out when the impact drawing goes there
        // too; otherwise the two would cover each other.
        SceneObject[] slash = look.ImpactMotion.IsInFront
            ? []
            : [Layers.Stamp(Layers.Shape("slash"), Color.White, 4.2f, 0.17f, Layers.Splash, (20, 45))];
        return BuildBurst(look, size, slash);
    });

    /// <summary>Once, at a monster's middle: a few pieces, for the steps of a buff and other small events.</summary>
    public static AssetReference Sparks(Attribute attribute) => Define("Sparks", attribute, look => ParticleVisual.Build(
        [Layers.Stamp(look.Impact, Color.White, 3.4f, 0.35f, Layers.Pop, height: 0.3f)],
        [BuildPieces(look, 5, speed: 0.7f)],
        evensPerspective: true));

    /// <summary>Once, at a monster's middle: the puff of a blow that met nothing.</summary>
    public static AssetReference Whiff() => Define("Whiff", () => ParticleVisual.Build(
        [Layers.Dust(6, height: -0.9f)],
        [Layers.Stamp(Layers.Shape("slash"), Color.White.WithAlpha(0.7f), 3.2f, 0.2f, Layers.Splash, (20, 45), height: 0.4f)]));

    /// <summary>Lasting, at the feet: the dust and pieces that a runner leaves behind.</summary>
    public static AssetReference Dash(Attribute attribute) => Define("Dash", attribute, BuildDash);

    /// <summary>Once, at the feet: a ring and dust that spread over the floor.</summary>
    public static AssetReference GroundRing(Attribute attribute, Power power) => Define("GroundRing", attribute, power, (look, size) =>
        ParticleVisual.Build([Layers.FloorRing(look.Light, 5.5f), Layers.Dust(8)], [], ScaleOf(size)));

    /// <summary>Once, at the feet: the floor breaks and throws pieces up.</summary>
    public static AssetReference Eruption(Attribute attribute, Power power) => Define("Eruption", attribute, power, BuildEruption);

    /// <summary>
    /// All layers go behind the monster, so the wind-up never covers its face. No scale is passed
    /// to Build; a new layer has to apply ScaleOf itself if it should grow with power.
    /// </summary>
    private static SceneObject BuildCastGlow(AttributeLook look, Power power)
    {
        var scale = ScaleOf(power);
        // The negative speed draws pieces inwards: as set here they start 1.8 to 2.1 from the
        // middle and cover 2.4 × 0.45 ≈ 1.1, so they fade out before reaching it. Direction z with
        // a Cone of 90 spreads them over the plane that FacingCamera turns to the viewer. Power
        // raises only their number, by the square of the scale: 1.5 would give 22.5 a second
        // instead of 10.
        var gathering = look.Carry(new()
        {
            IsLocal = true, Loops = true, Rate = 10 * scale * scale, Direction = Vector3.UnitZ, Cone = 90, IsOnRim = true,
            Start = (1.8, 2.1), Speed = -2.4f, Lifetime = 0.45f, Size = (0.38, 0.55), SizeOverLife = Layers.Swell,
        });
        var spin = look.PieceMotion.Spin / 2;
        var emblem = Layers.Steady(look.Piece, Color.White, 0.95f * scale, growTime: 0.9f, spin, height: EmblemHeight);
        List<SceneObject> behind =
        [
            Layers.Steady(Layers.Shape("sigil"), look.Light, 3.7f * scale, growTime: 0.3f, spin: 70, isFlat: true),
            Layers.Steady(Layers.Glow, look.Light.WithAlpha(0.7f), 4.6f * scale, growTime: 0.8f, height: Arena.MonsterCentre),
            Layers.FacingCamera(gathering, Arena.MonsterCentre),
            emblem.With(new DistanceScale(near: 0.85f, far: 1.55f)),
        ];
        // Index 2 puts the lines after the sigil and the glow but before the gathering pieces and
        // the emblem. Reordering the list above means choosing this index again.
        if (power == Power.Turbo)
            behind.Insert(2, BuildRisingLines(Theme.Gold));
        return ParticleVisual.Build([.. behind], []);
    }

    /// <summary>
    /// Takes no power, as only a turbo cast shows it. With 26 lines a second that live 0.35 to 0.5
    /// seconds, about eleven are seen at once, each rising 2 to 4.5 units.
    /// </summary>
    private static SceneObject BuildRisingLines(Color color) => Layers.Of(new()
    {
        Texture = Layers.Shape("line"), Color = color, IsLocal = true, Loops = true, Rate = 26, Radius = 1.45f, IsOnRim = true,
        Speed = (6, 9), Lifetime = (0.35, 0.5), Size = (0.45, 0.7), Stretch = 2.4f, SizeOverLife = Layers.Swell,
    });

    /// <summary>
    /// The sizes are those before scaling, as ScaleOf is applied to the whole at the end. The extra
    /// layers come after the flash and before the pieces; an empty array adds nothing.
    /// </summary>
    private static SceneObject BuildBurst(AttributeLook look, Power power, SceneObject[] extra)
    {
        var impact = BuildImpact(look);
        List<SceneObject> behind =
        [
            Layers.Stamp(Layers.Glow, look.Light, 6.5f, 0.35f, Layers.Splash),
            Layers.SpeedLines(Color.White, 7 + 2 * (int)power, reach: 1.25f),
        ];
        // Lasts only 0.13 seconds, and its random angle keeps repeated hits from looking alike.
        List<SceneObject> front = [Layers.Stamp(Layers.Shape("flash"), Color.White, 2.3f, 0.13f, Layers.Pop, (0, 360)), .. extra];
        (look.ImpactMotion.IsInFront ? front : behind).Add(impact);
        // Added after the impact, so the pieces stay last in the front list wherever the impact
        // went. Their number grows by two for each step in the power's number, as do the speed
        // lines.
        front.Add(BuildPieces(look, 7 + 2 * (int)power, speed: 1));
        // Index 1 sets the ring between the glow and the speed lines, whether or not the impact
        // was added to this list.
        if (power >= Power.Heavy)
            behind.Insert(1, Layers.Stamp(Layers.Shape("ring"), look.Light, 6, 0.28f, Layers.Grow));
        var burst = ParticleVisual.Build([.. behind], [.. front], ScaleOf(power), evensPerspective: true);
        return power == Power.Turbo ? burst.With(CreateShake()) : burst;
    }

    private static AutoCameraShake CreateShake() => new() { shakeDuration = 0.3f, shakeMagnitude = 1.2f };

    /// <summary>
    /// Shows the attribute's drawing Count times, one copy per burst: a Count of 3 and an Interval
    /// of 0.1 give copies at 0, 0.1 and 0.2 seconds. The last start, (Count − 1) × Interval, has to
    /// fit in the Duration of 0.5. A drawing in front is smaller, 4 instead of 5, so it hides less
    /// of the monster.
    /// </summary>
    private static SceneObject BuildImpact(AttributeLook look)
    {
        var motion = look.ImpactMotion;
        return Layers.Of(new()
        {
            Texture = look.Impact, IsLocal = true, Duration = 0.5f,
            Bursts = [.. Enumerable.Range(0, motion.Count).Select(i => (i * motion.Interval, 1))],
            Lifetime = motion.Lifetime, Size = motion.IsInFront ? 4 : 5,
            SizeOverLife = motion.SizeOverLife, ColorOverLife = motion.ColorOverLife,
            Speed = motion.Rise, Gravity = motion.Gravity, Angle = motion.Angle, Spin = motion.Spin,
        });
    }

    /// <summary>They leave from a ring around the middle, so none starts on the face.</summary>
    private static SceneObject BuildPieces(AttributeLook look, int count, float speed) => Layers.FacingCamera(look.Throw(new()
    {
        Bursts = [(0, count)], Duration = 0.1f, Direction = Vector3.UnitZ, Cone = 90, IsOnRim = true, Start = (0.7, 1.1),
        Speed = (3.5 * speed, 7 * speed), Lifetime = (0.6, 1), Size = (0.42, 0.72), SizeOverLife = Layers.Shrink,
    }));

    /// <summary>
    /// Neither layer sets IsLocal, so dust and pieces stay where they were born while the runner
    /// moves on; with it they would be carried along.
    /// </summary>
    private static SceneObject BuildDash(AttributeLook look) => ParticleVisual.Build(
        [
            Layers.Of(new()
            {
                Texture = Layers.Shape("dust"), Color = Theme.Paper, Loops = true, Rate = 16, Radius = 0.6f, Cone = 60, Speed = (0.5, 1.2),
                Lifetime = (0.3, 0.5), Size = (0.45, 0.8), SizeOverLife = Layers.Pop, Angle = (-30, 30),
            }, height: 0.2f),
            Layers.Of(look.Throw(new()
            {
                Loops = true, Rate = 12, Cone = 180, Start = 0.8f, Speed = (1, 2),
                Lifetime = (0.3, 0.5), Size = (0.35, 0.55), SizeOverLife = Layers.Pop,
            }, weight: 0.4f), Arena.MonsterCentre),
        ],
        []);

    private static SceneObject BuildEruption(AttributeLook look, Power power)
    {
        // A single flat drawing that is local and fades over 0.9 seconds, turned at random so that
        // repeated eruptions differ.
        var crack = Layers.Of(new()
        {
            Texture = Layers.Shape("crack"), IsLocal = true, IsFlat = true, Bursts = [(0, 1)], Duration = 0.1f, Lifetime = 0.9f, Size = 5,
            Angle = (0, 360), SizeOverLife = Layers.Splash, ColorOverLife = Layers.FadeOut,
        });
        // The narrow Cone of 16 makes a column rather than a spray. This is the one layer in front
        // of the monster; the crack, ring and dust stay behind it.
        var pieces = Layers.Of(look.Throw(new()
        {
            Bursts = [(0, 8 + 3 * (int)power)], Duration = 0.1f, Radius = 1.2f, IsOnRim = true, Cone = 16, Speed = (5, 10),
            Lifetime = (0.6, 1), Size = (0.45, 0.85), SizeOverLife = Layers.Shrink,
        }), height: 0.3f);
        var eruption = ParticleVisual.Build([crack, Layers.FloorRing(look.Light, 6), Layers.Dust(9)], [pieces], ScaleOf(power));
        return power == Power.Turbo ? eruption.With(CreateShake()) : eruption;
    }
}
