namespace MonsterFive;

/// <summary>Heals more with every step, until its monster is hit.</summary>
public sealed class GrazeBuff : BuffControllerBase
{
    private int _currentTickHeal;
    private float _increasePercentEachTick;

    public override void OnCreate()
    {
        _currentTickHeal = (int)Def.GetScaledCustomDataFloat("firstTickHeal", mMonster.ModifiableAttributes);
        _increasePercentEachTick = Def.GetScaledCustomDataFloat("increasePercentEachTick", mMonster.ModifiableAttributes) / 100;
    }

    public override void OnDamageTaken(MonsterController.DamageEventData data)
    {
        if (!data.HasFlag(MonsterController.DamageEventData.DamageFlags.Dodged))
            Stop();
    }

    /// <summary>On the server: the heal of this step. The next one is larger.</summary>
    public int TakeStepHeal()
    {
        var heal = _currentTickHeal;
        _currentTickHeal = (int)MathF.Round(heal * (1 + _increasePercentEachTick));
        return heal;
    }
}
