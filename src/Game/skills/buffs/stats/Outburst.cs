namespace MonsterFive;

/// <summary>Its monster gathers energy faster, but must stay on the field.</summary>
public sealed class Outburst : StatBuff
{
    public override void OnCreate() => OnRefresh();

    // A buff that was stopped, but not removed yet, may be given again.
    public override void OnRefresh()
    {
        Bonuses.Undo();
        Bonuses.AddRelative(mMonster.ModifiableEnergyRecoverRate, Def.GetCustomDataFloat("energyRegenMultiplier"));
    }

    public override bool CanChangeMonster(MonsterDataInBattle nextMonster) => false;
}
