/*
 * Raises energy recovery on top of the attribute levels; a missing ColorChange2 row adds 0.
 */
namespace MonsterFive;

/// <summary>Also gathers energy faster.</summary>
public sealed class SelfExplosion_Color2 : SelfExplosion_Basic
{
    public override void OnCreate()
    {
        base.OnCreate();
        Bonuses.AddRelative(mMonster.ModifiableEnergyRecoverRate, GetColorBonus("ColorChange2", "energyRecoveryRateBonus"));
    }
}
