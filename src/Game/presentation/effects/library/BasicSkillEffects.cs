/*
 * Maps the effect names of the basic skills to factories that build their records. A name is made
 * of preset and attribute, as in "Shot_Fire", and its factory passes that attribute and a Power to
 * the SkillFX preset. Three entries also give a callback that adds a visual under the target to
 * what the preset made. EffectLibrary.Register runs this before the other families.
 */
using static MonsterFive.MonsterDef.Attribute;

namespace MonsterFive;

/// <summary>The records of the skills that the twelve races begin with.</summary>
internal static class BasicSkillEffects
{
    /// <summary>
    /// The ending "_Turbo" and Power.Turbo go together in every entry, so a change to one needs a
    /// change to the other.
    /// </summary>
    public static void Register()
    {
        SkillFX.Register("Hit_Electric", () => SkillFX.Hit(Electric, Power.Medium));
        SkillFX.Register("Hit_Fighter", () => SkillFX.Hit(Fighter, Power.Medium));
        SkillFX.Register("Hit_Ki", () => SkillFX.Hit(Ki, Power.Heavy));
        SkillFX.Register("Hit_Normal", () => SkillFX.Hit(Normal, Power.Light));
        // The callback adds to the preset's list instead of assigning it, so whatever Hit put
        // there stays.
        SkillFX.Register("Hit_Fighter_Turbo", () => SkillFX.Hit(Fighter, Power.Turbo),
            record => record.onSuccessfulSkillExecutedRefs.Add(FX.UnderTarget(Visuals.GroundRing(Fighter, Power.Turbo))));

        SkillFX.Register("Shot_Astral", () => SkillFX.Shot(Astral, Power.Heavy));
        SkillFX.Register("Shot_Bug", () => SkillFX.Shot(Bug, Power.Light));
        SkillFX.Register("Shot_Evil", () => SkillFX.Shot(Evil, Power.Medium));
        SkillFX.Register("Shot_Fire", () => SkillFX.Shot(Fire, Power.Light));
        SkillFX.Register("Shot_Food", () => SkillFX.Shot(Food, Power.Medium));
        // The eruption has a power of its own: the shot is Heavy, but the stones under the target
        // are Light.
        SkillFX.Register("Shot_Rock", () => SkillFX.Shot(Rock, Power.Heavy),
            record => record.onSuccessfulSkillExecutedRefs.Add(FX.UnderTarget(Visuals.Eruption(Rock, Power.Light))));
        SkillFX.Register("Shot_Water", () => SkillFX.Shot(Water, Power.Light));
        SkillFX.Register("Shot_Wind", () => SkillFX.Shot(Wind, Power.Light));
        SkillFX.Register("Shot_Astral_Turbo", () => SkillFX.Shot(Astral, Power.Turbo));
        SkillFX.Register("Shot_Fire_Turbo", () => SkillFX.Shot(Fire, Power.Turbo));
        SkillFX.Register("Shot_Wind_Turbo", () => SkillFX.Shot(Wind, Power.Turbo));

        SkillFX.Register("Spell_Bug", () => SkillFX.Spell(Bug, Power.Heavy));
        SkillFX.Register("Spell_Food", () => SkillFX.Spell(Food, Power.Medium));
        SkillFX.Register("Spell_Mind", () => SkillFX.Spell(Mind, Power.Medium));
        // Here too the extra is a step below the skill: a Turbo spell with a Heavy eruption.
        SkillFX.Register("Spell_Evil_Turbo", () => SkillFX.Spell(Evil, Power.Turbo),
            record => record.onSuccessfulSkillExecutedRefs.Add(FX.UnderTarget(Visuals.Eruption(Evil, Power.Heavy))));

        SkillFX.Register("Curse_Evil", () => SkillFX.Curse(Evil, Power.Light));
        SkillFX.Register("Curse_Fire", () => SkillFX.Curse(Fire, Power.Medium));

        SkillFX.Register("Brew_Food", () => SkillFX.Brew(Food, Power.Light));
        SkillFX.Register("Brew_Ki", () => SkillFX.Brew(Ki, Power.Light));
        SkillFX.Register("Brew_Normal", () => SkillFX.Brew(Normal, Power.Light));
        SkillFX.Register("Brew_Rock", () => SkillFX.Brew(Rock, Power.Light));
        SkillFX.Register("Brew_Water", () => SkillFX.Brew(Water, Power.Light));
        SkillFX.Register("Brew_Wind", () => SkillFX.Brew(Wind, Power.Light));

        SkillFX.Register("Heal_Food", () => SkillFX.Heal(Food, Power.Medium));
        SkillFX.Register("Heal_Food_Turbo", () => SkillFX.Heal(Food, Power.Turbo));
    }
}
