namespace MonsterFive;

/// <summary>Its monster gathers energy faster, but must stay on the field.</summary>
public sealed class Outburst : BuffControllerBase
{
    /// <summary>What was raised. The monster may have got new data since, with a rate that was not.</summary>
    private ModifiableFloatStat? _rate;
    private float _bonus;

    public override void OnCreate() => OnRefresh();

    // One that was stopped may be renewed.
    public override void OnRefresh()
    {
        if (_rate != null)
            return;
        _rate = mMonster.ModifiableEnergyRecoverRate;
        _bonus = Def.GetCustomDataFloat("energyRegenMultiplier");
        _rate.AddBonusPercent(_bonus);
    }

    public override void OnDestroy()
    {
        _rate?.AddBonusPercent(-_bonus);
        _rate = null;
    }

    public override bool CanChangeMonster(MonsterDataInBattle nextMonster) => false;
}
