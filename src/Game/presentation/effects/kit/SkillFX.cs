using MonsterFive.Engine;
using Attribute = MonsterFive.MonsterDef.Attribute;

namespace MonsterFive;

/// <summary>Whole records for the usual kinds of skill. Each is fresh, so a skill may add to its lists.</summary>
public static class SkillFX
{
    /// <summary>Registers a record under the name that skills give as <c>fxName</c>; orbs stand here too.</summary>
    /// <param name="extend">Adds to the record or changes it.</param>
    public static void Register<T>(string fxName, Func<T> create, Action<T>? extend = null) where T : SkillFXData =>
        Assets.Register<SkillFXData>($"{SkillFXData.Label}/{fxName}", () =>
        {
            var record = create();
            record.Name = fxName;
            extend?.Invoke(record);
            return record;
        }, SkillFXData.Label);

    /// <summary>Gives any record the wind-up, and the sound of being dodged.</summary>
    public static T WithCast<T>(T record, Attribute attribute, Power power) where T : SkillFXData
    {
        record.castUpdateRefs.Add(FX.UnderCaster(Visuals.CastGlow(attribute, power)));
        record.castEnterSfxRef = FXSounds.Cast;
        record.failedExecutionSfxRef = FXSounds.Miss;
        return record;
    }

    /// <summary>Runs to the opponent and strikes.</summary>
    public static MeleeSkillFXData Hit(Attribute attribute, Power power) => WithCast(new MeleeSkillFXData
    {
        moveUpdateRefs = [FX.UnderCaster(Visuals.Dash(attribute))],
        onSuccessfulSkillExecutedRefs = [FX.AtTarget(Visuals.MeleeHit(attribute, power))],
        successExecutionSfxRef = FXSounds.Hit(attribute),
        onFailedSkillExecutedRefs = [FX.AtTarget(Visuals.Whiff())],
    }, attribute, power);

    public static ProjectileSkillFXData Shot(Attribute attribute, Power power) => WithCast(new ProjectileSkillFXData
    {
        originPrefabRef = Visuals.Muzzle(attribute, power),
        projectilePrefabRef = Visuals.Ball(attribute, power),
        explosionPrefabRef = Visuals.Impact(attribute, power),
    }, attribute, power);

    /// <summary>A sphere that grows from where it starts.</summary>
    public static ProjectileSkillFXData Explosion(Attribute attribute, Power power) => WithCast(new ProjectileSkillFXData
    {
        originPrefabRef = Visuals.Muzzle(attribute, power),
        projectilePrefabRef = Visuals.Blast(attribute),
        onSuccessfulSkillExecutedRefs = [FX.AtTarget(Visuals.Burst(attribute, power))],
        successExecutionSfxRef = FXSounds.Hit(attribute),
    }, attribute, power);

    /// <summary>Shines for the length of the attack.</summary>
    public static BeamSkillFXData Beam(Attribute attribute, Power power)
    {
        var beam = Visuals.Beam(attribute, power);
        return WithCast(new BeamSkillFXData
        {
            bodyPrefabRef = beam,
            attackUpdateRefs = [FX.Between(beam)],
            attackEnterSfxRef = FXSounds.Shot(attribute),
            onSuccessfulSkillExecutedRefs = [FX.AtTarget(Visuals.Burst(attribute, power))],
            successExecutionSfxRef = FXSounds.Hit(attribute),
        }, attribute, power);
    }

    /// <summary>Hurts the opponent from afar.</summary>
    public static InstaSkillFXData Spell(Attribute attribute, Power power)
    {
        var record = Curse(attribute, power);
        record.onSuccessfulSkillExecutedRefs = [FX.AtTarget(Visuals.Burst(attribute, power))];
        record.successExecutionSfxRef = FXSounds.Hit(attribute);
        return record;
    }

    /// <summary>Only gives the opponent a debuff, which brings its own sound.</summary>
    public static InstaSkillFXData Curse(Attribute attribute, Power power) => WithCast(new InstaSkillFXData
    {
        attackEnterRefs = [FX.UnderTarget(Visuals.Field(attribute))],
        onSuccessfulSkillExecutedRefs = [FX.AtTarget(Visuals.Sparks(attribute))],
        onFailedSkillExecutedRefs = [FX.AtTarget(Visuals.Whiff())],
    }, attribute, power);

    /// <summary>Only gives the caster a buff, which brings its own picture and sound.</summary>
    public static InstaSkillFXData Brew(Attribute attribute, Power power) => WithCast(new InstaSkillFXData(), attribute, power);

    public static InstaSkillFXData Heal(Attribute attribute, Power power) => WithCast(new InstaSkillFXData
    {
        onSuccessfulSkillExecutedRefs = [FX.UnderCaster(Visuals.HealBurst(attribute, power))],
        successExecutionSfxRef = FXSounds.Heal,
    }, attribute, power);

    /// <summary>What an orb buff shows as its projectile.</summary>
    public static ProjectileSkillFXData Orb(Attribute attribute) => new()
    {
        projectilePrefabRef = Visuals.Orb(attribute),
        explosionPrefabRef = Visuals.Impact(attribute, Power.Light),
    };
}
