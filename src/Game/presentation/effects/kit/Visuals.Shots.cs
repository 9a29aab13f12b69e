using System.Numerics;
using MonsterFive.Engine;
using Attribute = MonsterFive.MonsterDef.Attribute;

namespace MonsterFive;

/// <summary>Visuals that travel from one monster to the other.</summary>
public static partial class Visuals
{
    /// <summary>A projectile's origin: a ring and a spray, with the sound of the shot.</summary>
    public static AssetReference Muzzle(Attribute attribute, Power power) => Define("Muzzle", attribute, power, BuildMuzzle);

    /// <summary>A projectile that flies along its +z, with a tail and a shadow.</summary>
    public static AssetReference Ball(Attribute attribute, Power power) => Define("Ball", attribute, power, BuildBall);

    /// <summary>A projectile's explosion: a <see cref="Burst"/> that brings its sound, as the caster may be idle again by then.</summary>
    public static AssetReference Impact(Attribute attribute, Power power) => Define("Impact", attribute, power, (look, size) =>
        BuildBurst(look, size, extra: []).With(CreateSound(FXSounds.Hit(attribute))));

    /// <summary>An orb that circles a monster: quieter than a <see cref="Ball"/>.</summary>
    public static AssetReference Orb(Attribute attribute) => Define("Orb", attribute, BuildOrb);

    /// <summary>A sphere of radius 1, for a projectile that grows like an explosion.</summary>
    public static AssetReference Blast(Attribute attribute) => Define("Blast", attribute, BuildBlast);

    /// <summary>A clear <see cref="Blast"/>, for one that grows across the whole arena and would hide it.</summary>
    public static AssetReference Wave(Attribute attribute) => Define("Wave", attribute, look => ParticleVisual.Build(
        [Layers.Steady(Layers.Shape("ring"), look.Color, 2.1f, growTime: 0.05f, isFlat: true)],
        [Layers.Steady(Layers.Shape("ring"), look.Light.WithAlpha(0.8f), 1.1f, growTime: 0.05f)]));

    /// <summary>Lasting, for <see cref="FX.Between"/>: a band from the caster to the target.</summary>
    public static AssetReference Beam(Attribute attribute, Power power) => Define("Beam", attribute, power, BuildBeam);

    /// <summary>Lasting, for <see cref="FX.AroundCaster"/>: pieces that stream from the caster to the target.</summary>
    public static AssetReference Stream(Attribute attribute) => Define("Stream", attribute, BuildStream);

    private static PlaySoundOnEnable CreateSound(AudioClipReference sound) => new(Assets.Get<AudioClip>(sound.Address));

    private static SceneObject BuildMuzzle(AttributeLook look, Power power)
    {
        var spray = Layers.Of(look.Throw(new()
        {
            Bursts = [(0, 5 + (int)power)], Duration = 0.1f, Direction = Vector3.UnitZ, Cone = 50, IsOnRim = true, Start = 0.6f,
            Speed = (4, 7), Lifetime = (0.3, 0.45), Size = (0.35, 0.55), SizeOverLife = Layers.Shrink,
        }, weight: 0.6f));
        SceneObject[] layers = [Layers.Stamp(Layers.Shape("ring"), look.Light, 3.6f, 0.25f, Layers.Grow), spray];
        return ParticleVisual.Build(layers, [], ScaleOf(power), evensPerspective: true)
            .With(new SelfDisable { timeOut = 0.6f })
            .With(CreateSound(FXSounds.Shot(look.Attribute)));
    }

    private static SceneObject BuildBall(AttributeLook look, Power power)
    {
        var tail = new Trail { Texture = Layers.Shape("beam"), Color = look.Light, Width = 0.6f, Lifetime = 0.22f, MaxLength = 3.5f };
        SceneObject[] layers =
        [
            Layers.Steady(Layers.Glow, look.Light.WithAlpha(0.8f), 3, growTime: 0.1f),
            new("Tail") { Components = [tail] },
            BuildWake(look, rate: 20 + 6 * (int)power),
            BuildShot(look, size: 1.55f),
        ];
        // At a turbo's full size it would hide the far monster on its way. Its cast and its burst show the power.
        return BuildFlying(layers, ScaleOf(power == Power.Turbo ? Power.Heavy : power));
    }

    private static SceneObject BuildOrb(AttributeLook look) => BuildFlying(
        [Layers.Steady(Layers.Glow, look.Light.WithAlpha(0.7f), 1.8f), BuildWake(look, rate: 4), BuildShot(look, size: 1)], scale: 1);

    /// <summary>It is sorted by its own distance, as it passes before and behind the monsters.</summary>
    private static SceneObject BuildFlying(SceneObject[] layers, float scale)
    {
        var flying = ParticleVisual.Build([], layers, scale, evensPerspective: true).With(new SortingGroup());
        var shadow = GroundShadow.Build(1.5f * scale, alpha: 0.7f).With(new SuperOrbShadowFX());
        shadow.SetParent(flying, keepPlace: false);
        return flying;
    }

    private static SceneObject BuildShot(AttributeLook look, float size)
    {
        var shot = Layers.SteadyParticle(look.Shot, Color.White, size, growTime: 0.1f, spin: look.ShotSpin ?? 0);
        shot.Stretch = look.ShotSpin == null ? 1 : 0;
        return Layers.Of(shot);
    }

    private static SceneObject BuildWake(AttributeLook look, float rate)
    {
        var wake = look.Throw(new()
        {
            Loops = true, Rate = rate, Cone = 180, Start = 0.3f, Speed = (1, 2.5),
            Lifetime = (0.3, 0.5), Size = (0.3, 0.5), SizeOverLife = Layers.Shrink,
        }, weight: 0.5f);

        // What is left behind would swing around the object that has flown on.
        wake.Swirl = 0;
        return Layers.Of(wake);
    }

    private static SceneObject BuildBlast(AttributeLook look) => ParticleVisual.Build(
        [Layers.Steady(look.Impact, Color.White.WithAlpha(0.85f), 1.9f, growTime: 0.05f, spin: look.ImpactMotion.Spin / 2)],
        [Layers.Steady(Layers.Shape("bubble"), look.Light, 2.15f, growTime: 0.05f)]);

    private static SceneObject BuildBeam(AttributeLook look, Power power)
    {
        var scale = ScaleOf(power);
        var splash = Layers.FacingCamera(look.Throw(new()
        {
            Loops = true, Rate = 26, Direction = Vector3.UnitZ, Cone = 90, IsOnRim = true, Start = 0.7f, Speed = (3, 6),
            Lifetime = (0.3, 0.5), Size = (0.4 * scale, 0.65 * scale), SizeOverLife = Layers.Shrink,
        }), Arena.MonsterCentre);
        var end = new SceneObject("End") { Children = [splash] };
        var beam = new SceneObject("Beam") { Components = [new BeamBody { limitPlanePos = end }], Children = [end] };
        var band = BeamRibbon.Build(beam, end, Layers.Shape("beam"), look.Light, 1.2f * scale);
        var core = BeamRibbon.Build(beam, end, picture: null, Color.White, 0.34f * scale);
        core.Get<Renderer>()!.Order = 1;

        // Behind the near monster and before the far one, whichever of them sends it.
        var middle = new SceneObject("Middle") { LocalPosition = new(0, 0, 7), Components = [new SortingGroup()], Children = [band, core] };
        middle.SetParent(beam, keepPlace: false);
        return beam;
    }

    private static SceneObject BuildStream(AttributeLook look)
    {
        var pieces = look.Carry(new() { Loops = true, Rate = 14, Lifetime = 0.8f, Size = (0.7, 1), SizeOverLife = Layers.Swell });
        return ParticleVisual.Build([Layers.Of(pieces, Arena.MonsterCentre)], []).With(new ParticleToTarget { particleSystem = pieces });
    }
}
