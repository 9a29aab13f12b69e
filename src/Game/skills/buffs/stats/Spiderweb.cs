namespace MonsterFive;

/// <summary>Its monster must stay on the field.</summary>
public sealed class Spiderweb : BuffControllerBase
{
    public override bool CanChangeMonster(MonsterDataInBattle nextMonster) => false;
}
