/*
 * Registers what belongs to orbs, the vortex and the lasting areas, in four groups.
 * RegisterSummons covers most skills that make them, and RegisterOrb the orbs themselves, which
 * are SkillFX records because they fly as projectiles. Buffs that need visuals of their own get a
 * BuffFX record as well. Names taken with nameof and event names taken from the buff classes tie
 * these records to the game logic.
 */
using MonsterFive.Engine;
using static MonsterFive.MonsterDef.Attribute;
using Attribute = MonsterFive.MonsterDef.Attribute;

namespace MonsterFive;

/// <summary>The records of orbs, flame ocean, vortex, pepper and planet, and of the skills that make them.</summary>
internal static class OrbEffects
{
    /// <summary>Seconds in which the pepper reaches its size.</summary>
    private const float PepperGrowTime = 1.2f;

    /// <summary>
    /// The groups share no state, so their order here carries no data from one to the next.
    /// </summary>
    public static void Register()
    {
        RegisterSkills();
        RegisterOrbs();
        RegisterVortex();
        RegisterAreas();
    }

    /// <summary>
    /// The last three skills use a plain preset; those above also get a ground ring and a sound on
    /// success.
    /// </summary>
    private static void RegisterSkills()
    {
        RegisterSummons("HotCoal", Fire, Power.Medium);
        RegisterSummons("BrineBead", Water, Power.Medium);
        RegisterSummons("BallLightning", Electric, Power.Medium);
        RegisterSummons("Millstone", Rock, Power.Light);
        RegisterSummons("InkBomb", Evil, Power.Medium);
        RegisterSummons("MoonBounce", Astral, Power.Heavy);
        RegisterSummons("EmberTide", Fire, Power.Medium);
        SkillFX.Register("GoodStir", () => SkillFX.Brew(Water, Power.Medium));
        SkillFX.Register("PepperPip", () => SkillFX.Curse(Food, Power.Medium));
        SkillFX.Register("Conjunction", () => SkillFX.Curse(Astral, Power.Turbo));
    }

    /// <summary>
    /// The orbs go to SkillFX under their buff's class name. WaterOrbBuff and EvilOrbBuff also have
    /// a BuffFX record under the same name, for the heal at each step and for the hurt event.
    /// </summary>
    private static void RegisterOrbs()
    {
        RegisterOrb(nameof(FireOrbBuff), "coal", Fire, size: 1.8f);
        RegisterOrb(nameof(WaterOrbBuff), "bead", Water, size: 1.1f);
        RegisterOrb(nameof(ElectricOrbBuff), "spark", Electric, size: 1.8f, spin: 400, Power.Medium);
        RegisterOrb(nameof(RockOrbBuff), "millstone", Rock, size: 1.6f, spin: -300);
        // The spin of 0 is the default, yet it is written out so that the impact can follow by
        // position.
        RegisterOrb(nameof(EvilOrbBuff), "bomb", Evil, size: 1.3f, spin: 0, Power.Medium);
        RegisterOrb(nameof(SuperOrbBuff), "fullmoon", Astral, size: 2, spin: 120);

        BuffFX.Register(nameof(WaterOrbBuff), () => new() { activeStepRefs = [FX.UnderCaster(Visuals.HealBurst(Water, Power.Light))] });
        BuffFX.Register(nameof(EvilOrbBuff), () => new()
        {
            onCustomEventProduced = [new() { name = FXController.HurtFX, baseFXRef = FX.AtCaster(Visuals.Burst(Evil, Power.Medium)) }],
        });
        BuffFX.Register("Buff_ElectrifyStunHidden", () => BuffFX.Stun(Rock));
    }

    private static void RegisterVortex()
    {
        // The vortex reports what happens to it through four named events, and each entry binds
        // one of them to a visual. The names are constants of VortexBuff, so a rename there
        // carries over to here.
        BuffFX.Register("Buff_VortexBuff", () => new()
        {
            activeEnterSfxRef = FXSounds.Buff,
            activeUpdateRefs = [FX.UnderCaster(Visuals.Whirlpool())],
            onCustomEventProduced =
            [
                new() { name = VortexBuff.AbsorbFX, baseFXRef = FX.UnderCaster(Visuals.Boost(Water)) },
                new() { name = VortexBuff.AbsorbAnimationFX, baseFXRef = FX.Outline(AttributeLook.Of(Water).Light) },
                new() { name = VortexBuff.SuccessFX, baseFXRef = FX.UnderCaster(Visuals.GroundRing(Water, Power.Heavy)) },
                new() { name = VortexBuff.FailureFX, baseFXRef = FX.AtCaster(Visuals.Whiff()) },
            ],
        });
        // Only the projectile differs from an ordinary Shot: the callback swaps it for a whirlpool
        // and leaves the rest of the preset.
        SkillFX.Register(nameof(VortexExplosionBuff), () => SkillFX.Shot(Water, Power.Medium),
            record => record.projectilePrefabRef = Visuals.Orbiting("whirlpool", Water, size: 1.6f, spin: 720));
    }

    private static void RegisterAreas()
    {
        BuffFX.Register("Buff_FlameOcean", () => BuffFX.Good(Fire, OnFloor<FlameOceanVisuals>(Visuals.FlameSea())));
        BuffFX.Register("Buff_FlameOceanDebuff", () => BuffFX.Burn(Fire));
        // Seed gets the pepper and its growing time; the callback then sets the start sound, and
        // an eruption and a fire hit for the end. The eruption is placed on the field, not on the
        // caster.
        BuffFX.Register("Buff_PiroPiroSeedBuff", () => BuffFX.Seed(Food, "pepper", PepperGrowTime), record =>
        {
            record.activeEnterSfxRef = FXSounds.Debuff;
            record.activeExitRefs = [FX.OnField(Visuals.Eruption(Fire, Power.Heavy))];
            record.endedSfxRef = FXSounds.Hit(Fire);
        });
        // The callback sets only the ending, a burst and a hit sound; what shows while the planet
        // falls comes from CreatePlanet.
        BuffFX.Register("Buff_PlanetBuff", CreatePlanet, record =>
        {
            record.activeExitRefs = [FX.AtCaster(Visuals.Burst(Astral, Power.Turbo))];
            record.endedSfxRef = FXSounds.Hit(Astral);
        });
    }

    private static BuffFXData CreatePlanet() =>
        BuffFX.Bad(Astral, OnFloor<FallingPlanetFX>(Visuals.Planet()), FX.UnderCaster(Visuals.Field(Astral)));

    /// <summary>
    /// Assigning the success list replaces the preset's own entries, so the ring is all that it
    /// holds. Ring and Brew share one power.
    /// </summary>
    private static void RegisterSummons(string name, Attribute attribute, Power power) =>
        SkillFX.Register(name, () => SkillFX.Brew(attribute, power), record =>
        {
            record.onSuccessfulSkillExecutedRefs = [FX.UnderCaster(Visuals.GroundRing(attribute, power))];
            record.successExecutionSfxRef = FXSounds.Shot(attribute);
        });

    /// <summary>
    /// The impact power sets only the explosion's look. Sparks answer the disappear event, so an
    /// orb that ends that way has a visual apart from the explosion.
    /// </summary>
    private static void RegisterOrb(
        string name, string sign, Attribute attribute, float size, float spin = 0, Power impact = Power.Light) =>
        SkillFX.Register(name, () => SkillFX.Orb(attribute), record =>
        {
            record.projectilePrefabRef = Visuals.Orbiting(sign, attribute, size, spin);
            record.explosionPrefabRef = Visuals.Impact(attribute, impact);
            record.onCustomProjectileEventProduced = [new() { name = BaseOrbBuff.DisappearEvent, prefabRef = Visuals.Sparks(attribute) }];
        });

    /// <summary>
    /// The effect's name is the type's name alone and does not include the visual. Each type
    /// therefore goes with one visual: FlameOceanVisuals with the flame sea and FallingPlanetFX
    /// with the planet. A second visual for the same type would need a name that tells them apart.
    /// </summary>
    private static BaseFXReference OnFloor<T>(AssetReference visual) where T : SpawnSimplePrefabFX, new() =>
        FX.Define(typeof(T).Name, () => new T
        {
            prefabRef = visual,
            attachToMonsterTransform = true,
            setOriginAtMonsterSpriteOrigin = true,
            snapToGround = true,
            BoundToMonsterTimeScale = true,
        });
}
