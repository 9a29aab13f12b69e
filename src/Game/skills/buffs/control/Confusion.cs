namespace MonsterFive;

/// <summary>Its monster must stay on the field. The wandering buttons are an effect: <see cref="ConfusionFX"/>.</summary>
public sealed class Confusion : Restraint
{
    public override bool CanChangeMonster(MonsterDataInBattle nextMonster) => false;
}
