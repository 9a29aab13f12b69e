namespace MonsterFive;

/// <summary>No hit takes the last hit point.</summary>
public sealed class NotToday : BuffControllerBase
{
    public override void ModifyReceivedDamage(IBattleEffector effectorController, IScaledDef skillData, ref float damage) =>
        damage = Math.Max(Math.Min(damage, mMonster.CurHP - 1), 0);
}
