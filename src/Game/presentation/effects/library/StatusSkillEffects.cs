/*
 * Registers the looks and sounds of skills by name. Register hands SkillFX a name, a factory that
 * builds the record from an attribute and a power, and for some skills a step that changes that
 * record. Cheer, Laugh and Plead are such steps and share AddGesture, while Wave is a factory of
 * its own that reshapes an explosion. The class keeps no state, and a name must agree with the
 * fxName of its skill, or the skill does not find its record.
 */
using static MonsterFive.MonsterDef.Attribute;

namespace MonsterFive;

/// <summary>The records of the skills whose character lies in the buff that they give.</summary>
internal static class StatusSkillEffects
{
    public static void Register()
    {
        SkillFX.Register("GlazeSplash", () => SkillFX.Shot(Fire, Power.Light));
        SkillFX.Register("Kindle", () => SkillFX.Shot(Fire, Power.Medium));
        // The step replaces the flying object and leaves the rest of the light Food shot as it
        // was, so LampOil and SyrupShot differ from each other in nothing but what is thrown.
        SkillFX.Register("LampOil", () => SkillFX.Shot(Food, Power.Light), record => record.projectilePrefabRef = Visuals.Thrown("oil"));
        SkillFX.Register("Moonbeam", () => SkillFX.Shot(Light, Power.Light));
        SkillFX.Register("SilkThread", () => SkillFX.Shot(Bug, Power.Medium));
        SkillFX.Register("SyrupShot", () => SkillFX.Shot(Food, Power.Light), record =>
            record.projectilePrefabRef = Visuals.Thrown("syrup"));

        SkillFX.Register("Dumpling", () => SkillFX.Brew(Food, Power.Medium));
        SkillFX.Register("Earthquake", () => SkillFX.Brew(Rock, Power.Heavy));
        SkillFX.Register("Encore", () => SkillFX.Brew(Fighter, Power.Light), Cheer);
        SkillFX.Register("Ferment", () => SkillFX.Brew(Water, Power.Light), Cheer);
        SkillFX.Register("FinePrint", () => SkillFX.Brew(Evil, Power.Light));
        SkillFX.Register("FiredClay", () => SkillFX.Brew(Rock, Power.Light));
        SkillFX.Register("HighKite", () => SkillFX.Brew(Wind, Power.Light));
        SkillFX.Register("KeenHem", () => SkillFX.Brew(Wind, Power.Light));
        SkillFX.Register("LemonDrop", () => SkillFX.Brew(Food, Power.Light));
        SkillFX.Register("Liquorice", () => SkillFX.Brew(Food, Power.Light));
        SkillFX.Register("MintDrop", () => SkillFX.Brew(Food, Power.Light));
        SkillFX.Register("Nibble", () => SkillFX.Brew(Food, Power.Light));
        SkillFX.Register("NightLight", () => SkillFX.Brew(Astral, Power.Light));
        SkillFX.Register("PolishedGlass", () => SkillFX.Brew(Water, Power.Medium));
        SkillFX.Register("RedInk", () => SkillFX.Brew(Evil, Power.Light));
        SkillFX.Register("SecondWind", () => SkillFX.Brew(Wind, Power.Light), Cheer);
        SkillFX.Register("Slipstream", () => SkillFX.Brew(Wind, Power.Medium));
        SkillFX.Register("SlowMarch", () => SkillFX.Brew(Ki, Power.Light));
        SkillFX.Register("Stargaze", () => SkillFX.Brew(Astral, Power.Light));
        SkillFX.Register("StaticCling", () => SkillFX.Brew(Electric, Power.Light));
        SkillFX.Register("StokeUp", () => SkillFX.Brew(Fire, Power.Light), Cheer);
        SkillFX.Register("TravelLight", () => SkillFX.Brew(Wind, Power.Light));
        SkillFX.Register("WildBeat", () => SkillFX.Brew(Fighter, Power.Light), Cheer);

        // Wave fixes the power at Heavy, so these two differ by their attribute alone.
        SkillFX.Register("BassDrop", () => Wave(Ki));
        SkillFX.Register("BlowTheLid", () => Wave(Fire));

        SkillFX.Register("Blotter", () => SkillFX.Curse(Evil, Power.Medium));
        SkillFX.Register("CradleHum", () => SkillFX.Curse(Bug, Power.Light));
        SkillFX.Register("DrowsyDust", () => SkillFX.Curse(Bug, Power.Light));
        SkillFX.Register("PuppyEyes", () => SkillFX.Curse(Mind, Power.Medium), Plead);
        SkillFX.Register("StarShower", () => SkillFX.Curse(Astral, Power.Heavy));
        SkillFX.Register("Thunderhead", () => SkillFX.Curse(Electric, Power.Heavy));

        SkillFX.Register("LidOn", () => SkillFX.Heal(Water, Power.Light));
        SkillFX.Register("SteadyTempo", () => SkillFX.Heal(Ki, Power.Light), Cheer);
        SkillFX.Register("WaxSeal", () => SkillFX.Heal(Water, Power.Heavy));

        SkillFX.Register("Heckle", () => SkillFX.Spell(Fighter, Power.Light), Laugh);
        SkillFX.Register("Scribble", () => SkillFX.Spell(Mind, Power.Medium));

        SkillFX.Register("Reverb", () => SkillFX.Hit(Fighter, Power.Heavy));
    }

    /// <summary>
    /// Takes the base type SkillFXData, which lets the same step serve brews and heals alike. The
    /// gesture joins the effects that the factory has already listed for success.
    /// </summary>
    private static void Cheer(SkillFXData record) => AddGesture(record, MonsterMotion.Cheer);

    private static void Laugh(SkillFXData record) => AddGesture(record, MonsterMotion.Laugh);

    private static void Plead(SkillFXData record) => AddGesture(record, MonsterMotion.Plead);

    /// <summary>After the attack, if it has succeeded.</summary>
    private static void AddGesture(SkillFXData record, string name) => record.onSuccessfulSkillExecutedRefs.Add(FX.Gesture(name));

    /// <summary>
    /// Starts from the heavy explosion of the attribute and overwrites two fields; whatever else
    /// SkillFX.Explosion has set stays in force.
    /// </summary>
    private static ProjectileSkillFXData Wave(MonsterDef.Attribute attribute)
    {
        var record = SkillFX.Explosion(attribute, Power.Heavy);
        record.projectilePrefabRef = Visuals.Wave(attribute);
        // The assignment drops any effects that the explosion had for the start of the attack,
        // whereas AddGesture appends to its list. An effect of an Enter list ends by its own
        // duration, so nothing has to stop the eruption.
        record.attackEnterRefs = [FX.UnderCaster(Visuals.Eruption(attribute, Power.Heavy))];
        return record;
    }
}
