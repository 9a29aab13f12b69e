/*
 * Turns the timing verdict of DoubleTapCast into a critical flag and multiplied damage.
 */
using static MonsterFive.MonsterController.DamageEventData;

namespace MonsterFive;

/// <summary>A well-timed second tap multiplies its damage.</summary>
public sealed class CriticalArrow : DoubleTapCast
{
    public override DamageFlags CalculateDamageFlags() => willBeCritical ? DamageFlags.Critical : DamageFlags.None;

    /// <summary>
    /// The factor loses its fraction, so 2.5 only doubles the damage.
    /// </summary>
    public override int ModifyDamageRegardingCaster(int originalDamage) =>
        willBeCritical ? originalDamage * (int)SkillDef!.GetScaledCustomDataFloat("criticalFactor", null) : originalDamage;
}
