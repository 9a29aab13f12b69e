/*
 * Registers the skills whose monster runs, digs, flies or dashes, together with their buffs. Most
 * entries start from a SkillFX or BuffFX preset and then add to its lists or replace them.
 * CreateFlyingBlow does this for Fly and NinjaDash, which bring their own path curves, and
 * CreateStampede builds its record from nothing. A skill and its buff are separate records, in
 * SkillFX and BuffFX.
 */
using MonsterFive.Engine;
using static MonsterFive.MonsterDef.Attribute;
using Attribute = MonsterFive.MonsterDef.Attribute;

namespace MonsterFive;

/// <summary>The records of skills that move their monster in a way of their own, and of the buffs that go with them.</summary>
internal static class MoveEffects
{
    public static void Register()
    {
        SkillFX.Register("Stampede", CreateStampede);
        // This name is registered twice: here for the projectile and its explosion, and below in
        // BuffFX for the sound of a failed execution. They do not replace each other, being
        // records of different types.
        SkillFX.Register("StampedeBuff", () => new ProjectileSkillFXData
        {
            projectilePrefabRef = Visuals.HerdWave(),
            explosionPrefabRef = Visuals.Impact(Fighter, Power.Medium),
        });
        BuffFX.Register("StampedeBuff", () => new() { failedExecutionSfxRef = FXSounds.Miss });

        SkillFX.Register("Tackle", () => SkillFX.Hit(Rock, Power.Medium),
            record => record.moveUpdateRefs.Add(FX.AroundCaster(Visuals.Slipstream(Rock))));
        // Unlike Tackle, which adds to the preset's list, this assigns both lists, so nothing that
        // Hit put in them remains.
        SkillFX.Register("AcrobaticKick", () => SkillFX.Hit(Fighter, Power.Heavy), record =>
        {
            record.moveEnterRefs = [FX.UnderCaster(Visuals.GroundRing(Fighter, Power.Light))];
            record.moveUpdateRefs = [FX.AroundCaster(Visuals.Slipstream(Fighter))];
        });

        // The empty list takes away whatever Hit shows during the move; DigBuff brings the visuals
        // of being underground, with HideMonsterFX and the molehill.
        SkillFX.Register("Dig", () => SkillFX.Hit(Rock, Power.Heavy), record => record.moveUpdateRefs = []);
        BuffFX.Register("DigBuff", () => new()
        {
            activeEnterRefs = [FX.UnderCaster(Visuals.GroundRing(Rock, Power.Medium))],
            activeEnterSfxRef = FXSounds.Shot(Rock),
            activeUpdateRefs = [FX.Define("HideMonster", () => new HideMonsterFX()), FX.UnderCaster(Visuals.Molehill())],
        });
        BuffFX.Register("DigJump", () => new() { activeEnterRefs = [FX.UnderCaster(Visuals.Eruption(Rock, Power.Medium))] });

        // Each pair is time and value, with time rising from 0 to 1. The dive comes at 0.7, where
        // advance peaks at 0.92 while height drops to 0.3; keep the two keys together when
        // changing either curve. Both curves end at 0, which brings the monster back to its place.
        SkillFX.Register("Fly", () => CreateFlyingBlow(Wind, Power.Heavy, FX.Define("Path_Fly", () => new AttackPathFX
        {
            advance = Curve.Linear(
                (0, 0), (0.12f, 0.05f), (0.4f, 0.45f), (0.6f, 0.55f), (0.7f, 0.92f), (0.76f, 0.88f), (0.92f, 0.2f), (1, 0)),
            // Any higher and the near monster flies behind the HUD.
            height = Curve.Linear(
                (0, 0), (0.06f, 0.8f), (0.14f, 1.3f), (0.4f, 1.7f), (0.6f, 2.1f), (0.7f, 0.3f), (0.8f, 1.6f), (0.9f, 1.2f), (1, 0)),
        })));
        // Advance dips to -0.04 before the dash, then overshoots to 1.25 and holds from 0.48 to
        // 0.62. Height stays 0 until that same 0.62, so the jump belongs to the way back only.
        SkillFX.Register("NinjaDash", () => CreateFlyingBlow(Evil, Power.Medium, FX.Define("Path_Dash", () => new AttackPathFX
        {
            advance = Curve.Linear((0, 0), (0.15f, -0.04f), (0.4f, 1.15f), (0.48f, 1.25f), (0.62f, 1.25f), (0.92f, 0.08f), (1, 0)),
            height = Curve.Linear((0, 0), (0.62f, 0), (0.78f, 1.2f), (1, 0)),
        })));
        BuffFX.Register("FlyBuff", () => new() { activeEnterRefs = [FX.UnderCaster(Visuals.GroundRing(Wind, Power.Medium))] });
        BuffFX.Register("NinjaDashBuff", () => new() { activeUpdateRefs = [FX.Tint(Color.Hex("B9A4E8")), FX.Doubles()] });

        SkillFX.Register("Immaterial", () => SkillFX.Brew(Astral, Power.Medium));
        BuffFX.Register("Immaterial", () => BuffFX.Dodge(Astral), record =>
            record.activeUpdateRefs.Add(FX.AroundCaster(Visuals.Aura(Astral))));
    }

    private static MeleeSkillFXData CreateStampede()
    {
        // Both visuals are defined outside the factory below, which captures just their finished
        // references.
        var herd = Visuals.Herd();
        var impact = Visuals.Burst(Fighter, Power.Turbo);
        var run = FX.Define("Stampede", () => new StampedeVisuals
        {
            prefabRef = herd,
            impactPrefabRef = impact,
            attachToMonsterTransform = true,
            setOriginAtMonsterSpriteOrigin = true,
            snapToGround = true,
        });
        return SkillFX.WithCast(new MeleeSkillFXData
        {
            moveUpdateRefs = [run],
            moveUpdateSfxRef = FXSounds.Shot(Fighter),
            successExecutionSfxRef = FXSounds.Hit(Fighter),
        }, Fighter, Power.Turbo);
    }

    /// <summary>
    /// The path and slipstream go into the attack's list, not the move's, and replace what Hit had
    /// there. The caller defines the path under a unique name.
    /// </summary>
    private static MeleeSkillFXData CreateFlyingBlow(Attribute attribute, Power power, BaseFXReference path)
    {
        var record = SkillFX.Hit(attribute, power);
        record.attackUpdateRefs = [path, FX.AroundCaster(Visuals.Slipstream(attribute))];
        record.attackEnterSfxRef = FXSounds.Shot(attribute);
        return record;
    }
}
