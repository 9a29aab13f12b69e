/*
 * Registers skills together with the buffs that belong to them, in two separate registries:
 * SkillFX and BuffFX. Register first calls RegisterStages for the skills that build up or linger
 * through a buff, then adds the rest. Most records come from a stock factory and are then
 * adjusted; CreateArrow and CreateVolley adjust a light shot, and the two aura methods define
 * effects that react when their buff is refreshed. Effects that a skill asks for in mid-course go
 * in through AddEvent under a name that the skill must use as well.
 */
using MonsterFive.Engine;
using static MonsterFive.MonsterDef.Attribute;
using Attribute = MonsterFive.MonsterDef.Attribute;

namespace MonsterFive;

/// <summary>The records of skills in two stages, of arrows, and of strikes and helps with one rule of their own.</summary>
internal static class TechniqueEffects
{
    public static void Register()
    {
        RegisterStages();

        SkillFX.Register("CriticalArrow", () => CreateArrow(Wind));
        SkillFX.Register("ArrowWithDebuff", () => CreateArrow(Bug));
        SkillFX.Register("StoppingArrow", () => CreateArrow(Astral));
        BuffFX.Register("Pinned", () => BuffFX.Down(Bug));

        SkillFX.Register("FuriousFlame", () => SkillFX.Shot(Fire, Power.Medium));
        SkillFX.Register("CookieBeam", () => SkillFX.Beam(Food, Power.Heavy));
        SkillFX.Register("Trident", () => CreateVolley(Water));
        SkillFX.Register("LeafCutter", () => CreateVolley(Plant));
        // Adds the eruption to the success effects of the spell, which stay. Explode and KiRegen
        // assign a new list instead and so lose those of their brew.
        SkillFX.Register("Gigavolt", () => SkillFX.Spell(Electric, Power.Heavy),
            record => record.onSuccessfulSkillExecutedRefs.Add(FX.UnderTarget(Visuals.Eruption(Electric, Power.Heavy))));
        BuffFX.Register("Crackling", () => BuffFX.Bad(Electric, FX.AroundCaster(Visuals.Aura(Electric))));
        SkillFX.Register("Psi", () => SkillFX.Curse(Mind, Power.Medium), record =>
        {
            record.successExecutionSfxRef = FXSounds.Hit(Mind);
            AddEvent(record, "PsiImpact", FX.AtTarget(Visuals.Burst(Mind, Power.Medium)));
            AddEvent(record, "PsiEnemyOutlines", FX.UnderTarget(Visuals.Shield(Mind)));
        });
        // An entry holds one effect, so the fright and the flinch are two entries under the same
        // event name. Renaming one would part them.
        SkillFX.Register("Scare", () => SkillFX.Curse(Evil, Power.Light), record =>
        {
            record.successExecutionSfxRef = FXSounds.Hit(Evil);
            AddEvent(record, "ScareTarget", FX.AtTarget(Visuals.Fright()));
            AddEvent(record, "ScareTarget", FX.TargetGesture(MonsterMotion.Flinch));
        });

        SkillFX.Register("RemoveBuff", () => SkillFX.Heal(Water, Power.Medium));
        // The circle is in an update list and so runs until the cast state ends; the boost
        // replaces the brew's own success effects.
        SkillFX.Register("KiRegen", () => SkillFX.Brew(Ki, Power.Medium), record =>
        {
            record.castUpdateRefs.Add(FX.UnderCaster(Visuals.Circle(Ki)));
            record.onSuccessfulSkillExecutedRefs = [FX.UnderCaster(Visuals.Boost(Ki))];
            record.successExecutionSfxRef = FXSounds.Buff;
        });
        SkillFX.Register("Explode", () => SkillFX.Brew(Rock, Power.Heavy),
            record => record.onSuccessfulSkillExecutedRefs = [FX.UnderCaster(Visuals.Eruption(Fire, Power.Heavy))]);
        BuffFX.Register("Glazed", () => BuffFX.Up(Rock));
    }

    private static void RegisterStages()
    {
        // The charge, the beam and the buff are three records under three names, so each can be
        // changed alone. The buff carries the aura that grows.
        SkillFX.Register("EnergyBlast", () => SkillFX.Brew(Fire, Power.Light));
        SkillFX.Register("EnergyBlastBeam", () => SkillFX.Beam(Fire, Power.Heavy));
        BuffFX.Register("EnergyBlastCharge", () => BuffFX.Good(Fire, CreateChargeAura()));

        SkillFX.Register("Fury", () => SkillFX.Brew(Fire, Power.Medium),
            record => AddEvent(record, "CalmDown", FX.UnderCaster(Visuals.HealBurst(Water, Power.Medium))));
        BuffFX.Register("FuryBuff", () => BuffFX.Good(Fire, CreateRageAura()));

        SkillFX.Register("LifeLeech", () => SkillFX.Curse(Evil, Power.Heavy));
        // Built by hand, not from a BuffFX factory, so the lists for enter, refresh and exit stay
        // empty. The drain and the field run as long as the buff, while the sparks come with its
        // steps and end by themselves.
        BuffFX.Register("LifeLeechBuff", () => new()
        {
            activeEnterSfxRef = FXSounds.Debuff,
            activeUpdateRefs = [FX.AroundCaster(Visuals.Drain(Evil)), FX.UnderCaster(Visuals.Field(Evil))],
            activeStepRefs = [FX.AtTarget(Visuals.Sparks(Evil))],
            failedExecutionSfxRef = FXSounds.Miss,
        });
    }

    /// <summary>
    /// Leaves customSFX null, so the entry brings an effect but no sound of its own.
    /// </summary>
    private static void AddEvent(SkillFXData record, string name, BaseFXReference effect) =>
        record.onCustomEventProduced.Add(new() { name = name, baseFXRef = effect });

    /// <summary>
    /// Changes the flying object alone; the burst and the sounds remain those of a light shot of
    /// the attribute.
    /// </summary>
    private static ProjectileSkillFXData CreateArrow(Attribute attribute)
    {
        var record = SkillFX.Shot(attribute, Power.Light);
        record.projectilePrefabRef = Visuals.Arrow(attribute);
        return record;
    }

    /// <summary>Whole bursts, one for each shot, would hide the target.</summary>
    private static ProjectileSkillFXData CreateVolley(Attribute attribute)
    {
        var record = SkillFX.Shot(attribute, Power.Light);
        record.explosionPrefabRef = Visuals.Sparks(attribute);
        record.successExecutionSfxRef = FXSounds.Hit(attribute);
        return record;
    }

    /// <summary>
    /// The aura grows by 1.5 with each refresh of the buff: two refreshes give 1.5 × 1.5 = 2.25
    /// times its first size.
    /// </summary>
    private static BaseFXReference CreateChargeAura()
    {
        var sign = Visuals.Gathering(Fire);
        return FX.Define("EnergyBlastCharge", () => new EnergyBlastChargeVisuals
        {
            prefabRef = sign,
            attachToMonsterTransform = true,
            setOriginAtMonsterSpriteOrigin = true,
            snapToGround = true,
            BoundToMonsterTimeScale = true,
        });
    }

    /// <summary>
    /// The first colour shows at once and each refresh moves on by one, so the third refresh
    /// reaches the fourth and last colour, which then stays. The particles keep multiplying by 1.2:
    /// after three refreshes their rate is 1.728 times the first. The list needs at least one
    /// colour.
    /// </summary>
    private static BaseFXReference CreateRageAura()
    {
        var flames = Visuals.Rage();
        return FX.Define("FuryCharge", () => new FuryChargeVisuals
        {
            prefabRef = flames,
            chargeColors = [Color.Hex("FFDCC8"), Color.Hex("FFBCA4"), Color.Hex("FF9884"), Color.Hex("FF6C64")],
            attachToMonsterTransform = true,
            setOriginAtMonsterSpriteOrigin = true,
            BoundToMonsterTimeScale = true,
        });
    }
}
