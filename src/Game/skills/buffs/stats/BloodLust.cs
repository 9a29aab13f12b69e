namespace MonsterFive;

/// <summary>A share of the damage that its owner deals heals the owner.</summary>
public sealed class BloodLust : StatBuff
{
    public override void OnCreate() =>
        Bonuses.Add(mOwnerMonster.LifeStealPct, Def.GetScaledCustomDataFloat("lifeStealPct", mOwnerMonster.ModifiableAttributes));
}
