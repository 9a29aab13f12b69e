namespace MonsterFive;

/// <summary>Rids its target of one debuff.</summary>
public sealed class RemoveBuff : SkillControllerBase
{
    public static void RemoveMostRecentBuff(MonsterController target) => target.BuffDebuffs.FindLast(buff => buff.Def.isDebuff)?.Stop();
}
