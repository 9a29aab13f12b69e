namespace MonsterFive;

/// <summary>Its monster gathers energy faster, but must stay on the field.</summary>
public sealed class Outburst : StatBuff
{
    public override void OnCreate() => OnRefresh();

    // One that was stopped may be renewed.
    public override void OnRefresh()
    {
        Bonuses.Undo();
        Bonuses.AddRelative(mMonster.ModifiableEnergyRecoverRate, Def.GetCustomDataFloat("energyRegenMultiplier"));
    }

    public override bool CanChangeMonster(MonsterDataInBattle nextMonster) => false;
}
