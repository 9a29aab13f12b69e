/*
 * Registers the buffs that the status skills give, in five groups: strengths, protections,
 * healing, harms and control. The local Register puts "Buff_" before each name and passes the
 * factory on to BuffFX, with an optional callback that changes the finished record. Most factories
 * call a BuffFX preset with references from the short helpers at the end, such as Aura and
 * Outline, which fix where a visual is placed. In callbacks, Add keeps what the preset made, while
 * an assignment replaces it.
 */
using MonsterFive.Engine;
using static MonsterFive.MonsterDef.Attribute;
using Attribute = MonsterFive.MonsterDef.Attribute;

namespace MonsterFive;

/// <summary>The records of the buffs that <see cref="StatusSkillEffects"/>' skills give.</summary>
internal static class StatusBuffEffects
{
    /// <summary>Seconds in which the dumpling reaches its size.</summary>
    private const float DumplingGrowTime = 5;

    /// <summary>
    /// The groups are independent of each other; the split only sorts the buffs by what they do.
    /// </summary>
    public static void Register()
    {
        RegisterStrengths();
        RegisterProtections();
        RegisterHealing();
        RegisterHarms();
        RegisterControl();
    }

    private static void RegisterStrengths()
    {
        Register("StokedUp", () => BuffFX.Up(Fire));
        // The three colours are Water, Electric and Fighter, in the same order as in
        // SelfExplosion_Color1 to 3, so a monster's glaze and its blaze match. Change them in
        // pairs.
        Register("ColorChange1", () => Glaze(Water));
        Register("ColorChange2", () => Glaze(Electric));
        Register("ColorChange3", () => Glaze(Fighter));
        Register("SelfExplosion_Basic", () => Blaze(Fire));
        Register("SelfExplosion_Color1", () => Blaze(Water));
        Register("SelfExplosion_Color2", () => Blaze(Electric));
        Register("SelfExplosion_Color3", () => Blaze(Fighter));
        // The callback covers the end of the buff: wind circles while it lasts, then an electric
        // boost when it is over.
        Register("SecondWind", () => BuffFX.Good(Wind, Circle(Wind)), record =>
            record.activeExitRefs = [FX.UnderCaster(Visuals.Boost(Electric))]);
        Register("Sharpen", () => BuffFX.Good(Wind, Outline(Wind), FX.AroundCaster(Visuals.AuraUp(Wind))));
        Register("ElectrifyBuff", () => BuffFX.Good(Electric, Outline(Electric), Aura(Electric)));
        Register("Lightweight", () => BuffFX.Good(Wind, Aura(Wind), Circle(Wind)));
        Register("YellowCandyPrimary", () => BuffFX.Up(Electric), record => record.activeExitRefs = [HealBurst(Food)]);
        Register("Hugify", () => BuffFX.Good(Water, Aura(Water), FX.Define("Swell", () => new SwellFX())));
        Register("MeditateBuff", () => BuffFX.Good(Astral, Field(Astral), Circle(Astral)));
        Register("LuminaBuff", () => BuffFX.Good(Light, FX.AroundCaster(Visuals.Overhead("moon"))));
        Register("AuraOfPeace", () => BuffFX.Good(Light, Field(Light), Aura(Light)));
        Register("SuicideStance", () => BuffFX.Good(Fighter, Outline(Fighter), Field(Fighter), Aura(Fire)));
        Register("BloodLust", () => BuffFX.Good(Evil, Outline(Fighter), Aura(Evil)));
        Register("SacrificeBuff", () => BuffFX.Good(Evil, Outline(Evil), Field(Evil)));
    }

    private static void RegisterProtections()
    {
        Register("RockSkin", () => BuffFX.Good(Rock, Tint(Rock), Outline(Rock), Circle(Rock)));
        // Built without a preset, so it shows and plays just what is listed: a ring and a sound at
        // the start, and LowJumpFX while it lasts.
        Register("Jump", () => new()
        {
            activeEnterRefs = [FX.UnderCaster(Visuals.GroundRing(Wind, Power.Medium))],
            activeEnterSfxRef = FXSounds.Shot(Wind),
            activeUpdateRefs = [FX.Define("LowJump", () => new LowJumpFX())],
        });
        // AddRange puts the circle and the doubles after the visuals that Dodge has already set.
        Register("Ultraspeed", () => BuffFX.Dodge(Wind), record => record.activeUpdateRefs.AddRange([Circle(Wind), FX.Doubles()]));
        Register("Shell", () => BuffFX.Shield(Water), AddLid);
        Register("HardShell", () => BuffFX.Shield(Fighter), AddLid);
        // The reflection is no lasting visual: it shows when the buff raises
        // MirrorBuff.ReflectionFX, and the shield preset covers the rest.
        Register("MirrorBuff", () => BuffFX.Shield(Light), record => record.onCustomEventProduced =
            [new() { name = MirrorBuff.ReflectionFX, baseFXRef = FX.AtCaster(Visuals.Impact(Light, Power.Light)) }]);
        Register("DefensiveStance", () => BuffFX.Good(Ki, Outline(Ki), Field(Ki)));
        Register("Concentration", () => BuffFX.Good(Ki, Rising("note")));
        Register("HungerageBuff", () => BuffFX.Good(Fighter, Outline(Light), FX.AroundCaster(Visuals.Overhead("heart"))));
    }

    private static void RegisterHealing()
    {
        Register("GrazeBuff", () => BuffFX.Heal(Plant));
        Register("BlackCandyPrimary", () => BuffFX.Heal(Evil));
        Register("ChillCandy", () => BuffFX.Good(Ki, Aura(Wind)), record => record.activeExitRefs = [HealBurst(Ki)]);
        // When the dumpling goes, crumbs fall on the field where it stood, while the healing shows
        // under the monster. The assigned list replaces any exit visual of the Seed preset.
        Register("MochiSeedBuff", () => BuffFX.Seed(Food, "dumpling", DumplingGrowTime), record =>
        {
            record.activeEnterSfxRef = FXSounds.Buff;
            record.activeExitRefs = [FX.OnField(Visuals.Crumbs(Food)), HealBurst(Food)];
            record.endedSfxRef = FXSounds.Heal;
        });
    }

    private static void RegisterHarms()
    {
        Register("Burn", () => BuffFX.Burn(Fire));
        Register("Oil", () => BuffFX.Bad(Evil, Tint(Astral), FX.AroundCaster(Visuals.Dripping("oil"))));
        Register("SugarOverdose", () => BuffFX.Bad(Food, FX.AroundCaster(Visuals.Dripping("syrup"))));
        // Looks like a burn in Evil's colours, with a stream added to show the draining.
        Register("LeechSeed", () => BuffFX.Burn(Evil), record => record.activeUpdateRefs.Add(FX.AroundCaster(Visuals.Stream(Evil))));
        // The record has no start effect; its weight lies in the steps. Each step puts a ring
        // under the caster and an eruption under the target, and shakes the camera for 0.4, the
        // value given to both the shake and the effect that carries it.
        Register("Earthquake", () => new()
        {
            activeUpdateRefs = [Circle(Rock)],
            activeStepRefs =
            [
                FX.UnderCaster(Visuals.GroundRing(Rock, Power.Medium)),
                FX.UnderTarget(Visuals.Eruption(Rock, Power.Medium)),
                FX.Define("Tremor", () => new CameraShakeFX { shakeDuration = 0.4f, shakeMagnitude = 0.6f, duration = 0.4f }),
            ],
            activeStepSfxRef = FXSounds.Hit(Rock),
            failedExecutionSfxRef = FXSounds.Miss,
        });
        // The field lasts as long as the buff, while the downpour and the impact repeat with each
        // step.
        Register("MeteorRainBuff", () => new()
        {
            activeEnterSfxRef = FXSounds.Debuff,
            activeUpdateRefs = [Field(Astral)],
            activeStepRefs = [FX.UnderCaster(Visuals.Downpour(Astral)), FX.AtCaster(Visuals.Impact(Astral, Power.Light))],
        });
    }

    private static void RegisterControl()
    {
        Register("ThunderboltPreStun", () => BuffFX.Bad(Electric, FX.AroundCaster(Visuals.Overhead("cloud", size: 2))));
        // The callback gets the record after StunAfterBlow has set its list, so the downpour joins
        // the burst there. AftershockStun uses the same helper without it.
        Register("ThunderboltStun", () => StunAfterBlow(Electric), record =>
            record.activeEnterRefs.Add(FX.UnderCaster(Visuals.Downpour(Electric))));
        Register("AftershockDebuff", () => BuffFX.Bad(Fighter, FX.AroundCaster(Visuals.Overhead("bell"))));
        Register("AftershockStun", () => StunAfterBlow(Fighter));
        Register("ElectrifyStun", () => BuffFX.Stun(Electric), record => record.activeUpdateRefs.Add(Aura(Electric)));
        Register("Shockwave", () => BuffFX.Stun(Ki));
        Register("SleepPowder", () => BuffFX.Bad(Bug, Aura(Bug)));
        Register("Sleep", () => BuffFX.Sleep(Bug));
        // Rising notes set this sleep apart from the plain one above. Concentration shows the same
        // "FX/Rising_note" template.
        Register("Lullabee", () => BuffFX.Sleep(Bug), record => record.activeUpdateRefs.Add(Rising("note")));
        Register("MovementStun", () => BuffFX.Snare(Normal));
        // The tint and the anger sign last, while the stamping gesture is added to the start list
        // and so belongs to the beginning.
        Register("Taunt", () => BuffFX.Bad(Fighter, Tint(Fighter), FX.AroundCaster(Visuals.Overhead("anger"))), record =>
            record.activeEnterRefs.Add(FX.Gesture(MonsterMotion.Stamp)));
        Register("CuteFace", () => BuffFX.Bad(Mind, Rising("heart")));
        Register("WideAwake", () => new() { activeUpdateRefs = [Outline(Light)] });
        // A spin of 240 degrees a second turns the swirl once in 1.5 seconds.
        Register("Confusion", () => BuffFX.Bad(Mind, FX.AroundCaster(Visuals.Overhead("swirl", spin: 240)), FX.Confusion()));
    }

    /// <summary>
    /// Callers give the name without the prefix: "Oil" becomes "Buff_Oil". A name that already has
    /// it would get it twice.
    /// </summary>
    private static void Register(string buffName, Func<BuffFXData> create, Action<BuffFXData>? extend = null) =>
        BuffFX.Register("Buff_" + buffName, create, extend);

    /// <summary>
    /// Overhead names its template by the sign alone, so "lid" must keep one size wherever it is
    /// used; sharing this method ensures that for Shell and HardShell. At 1.8 the lid hangs 0.45
    /// above HeadHeight, a quarter of its size.
    /// </summary>
    private static void AddLid(BuffFXData record) =>
        record.activeUpdateRefs.Add(FX.AroundCaster(Visuals.Overhead("lid", size: 1.8f)));

    /// <summary>Silent, as it changes every few seconds.</summary>
    private static BuffFXData Glaze(Attribute color) => new() { activeUpdateRefs = [Tint(color), Outline(color)] };

    /// <summary>
    /// The rising aura is Fire's for every colour; only the field and the attribute given to Good
    /// change.
    /// </summary>
    private static BuffFXData Blaze(Attribute color) => BuffFX.Good(color, FX.AroundCaster(Visuals.AuraUp(Fire)), Field(color));

    /// <summary>
    /// Starts from the ordinary stun and replaces its start visuals and sound with those of a heavy
    /// blow, so the stun reads as the result of a hit. The list is a new one, to which callers may
    /// add.
    /// </summary>
    private static BuffFXData StunAfterBlow(Attribute attribute)
    {
        var record = BuffFX.Stun(attribute);
        record.activeEnterRefs = [FX.AtCaster(Visuals.Burst(attribute, Power.Heavy))];
        record.activeEnterSfxRef = FXSounds.Hit(attribute);
        return record;
    }

    private static BaseFXReference Aura(Attribute attribute) => FX.AroundCaster(Visuals.Aura(attribute));

    private static BaseFXReference Circle(Attribute attribute) => FX.UnderCaster(Visuals.Circle(attribute));

    private static BaseFXReference Field(Attribute attribute) => FX.UnderCaster(Visuals.Field(attribute));

    private static BaseFXReference HealBurst(Attribute attribute) => FX.UnderCaster(Visuals.HealBurst(attribute, Power.Medium));

    private static BaseFXReference Rising(string sign) => FX.AroundCaster(Visuals.Rising(sign));

    /// <summary>
    /// Light is here the bright colour of the attribute's look, not the attribute Light that the
    /// static import brings in.
    /// </summary>
    private static BaseFXReference Outline(Attribute attribute) => FX.Outline(AttributeLook.Of(attribute).Light);

    /// <summary>
    /// Goes only 0.4 of the way from white to the attribute's colour, so that the monster's own
    /// drawing stays readable: a channel of 0.5 becomes 0.8.
    /// </summary>
    private static BaseFXReference Tint(Attribute attribute) => FX.Tint(Color.Lerp(Color.White, AttributeLook.Of(attribute).Color, 0.4f));
}
