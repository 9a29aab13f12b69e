namespace MonsterFive;

/// <summary>Its monster can be neither felled, interrupted nor sent off.</summary>
public sealed class HungerageBuff : BuffControllerBase
{
    public override void ModifyReceivedDamage(IBattleEffector effectorController, IScaledDef skillData, ref float damage) =>
        damage = Math.Min(damage, mMonster.CurHP - 1);

    public override bool ProtectsFromInterrupt() => true;

    public override bool ProtectsFromForcedChange() => true;
}
