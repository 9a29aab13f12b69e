/*
 * Registers a record for each buff of the basic skills: every entry pairs a name with a factory
 * that calls the BuffFX preset for one attribute. EffectLibrary.Register calls it among the other
 * families.
 */
using static MonsterFive.MonsterDef.Attribute;

namespace MonsterFive;

/// <summary>The records of the buffs that the basic skills give.</summary>
internal static class BasicBuffEffects
{
    /// <summary>
    /// Names carry the whole "Buff_" prefix here; StatusBuffEffects has a helper that adds it.
    /// </summary>
    public static void Register()
    {
        BuffFX.Register("Buff_Burn_Fire", () => BuffFX.Burn(Fire));
        BuffFX.Register("Buff_Dodge_Normal", () => BuffFX.Dodge(Normal));
        BuffFX.Register("Buff_Down_Evil", () => BuffFX.Down(Evil));
        BuffFX.Register("Buff_Down_Food", () => BuffFX.Down(Food));
        BuffFX.Register("Buff_Heal_Food", () => BuffFX.Heal(Food));
        BuffFX.Register("Buff_Shield_Rock", () => BuffFX.Shield(Rock));
        BuffFX.Register("Buff_Sleep_Bug", () => BuffFX.Sleep(Bug));
        BuffFX.Register("Buff_Snare_Wind", () => BuffFX.Snare(Wind));
        BuffFX.Register("Buff_Up_Food", () => BuffFX.Up(Food));
        BuffFX.Register("Buff_Up_Ki", () => BuffFX.Up(Ki));
        BuffFX.Register("Buff_Up_Water", () => BuffFX.Up(Water));
        BuffFX.Register("Buff_Up_Wind", () => BuffFX.Up(Wind));
    }
}
