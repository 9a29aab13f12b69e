namespace MonsterFive;

/// <summary>Drains its monster, which must stay on the field, for the good of who gave it.</summary>
public sealed class LeechSeed : PeriodicBuff
{
    public override bool Heals => false;

    protected override float Total => Def.GetScaledCustomDataFloat("damage", mOwnerMonster.ModifiableAttributes);

    public override bool CanChangeMonster(MonsterDataInBattle nextMonster) => false;
}
