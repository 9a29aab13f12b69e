namespace MonsterFive;

/// <summary>Takes a few points off every hit.</summary>
public sealed class RockSkin : BuffControllerBase
{
    public const int Reduction = 5;

    public override void ModifyReceivedDamage(IBattleEffector effectorController, IScaledDef skillData, ref float damage) =>
        damage -= Reduction;
}
