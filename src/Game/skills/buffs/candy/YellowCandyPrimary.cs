namespace MonsterFive;

/// <summary>Shortens casts. Its level counts the skills that have succeeded meanwhile.</summary>
public sealed class YellowCandyPrimary : CandyBuff
{
    public override void OnCreate()
    {
        BuffLevel = 0;
        Bonuses.ReduceCastTimes(mMonster, Def.GetCustomDataFloat("castTimeBonus"));
        // Only the server calls the hook, but the icon should show the count too.
        if (!NetUtils.IsServer)
            mMonster.SkillExecutedEvent += CountOnClient;
    }

    public override void OnDestroy()
    {
        base.OnDestroy();
        mMonster.SkillExecutedEvent -= CountOnClient;
    }

    public override void RestoreLevel(int level) => BuffLevel = level;

    public override void OnSkillExecuted(SkillDef skilldata, bool success, List<MonsterController> targets) => Count(success);

    private void CountOnClient(int skillId, bool success, List<MonsterController> targets) => Count(success);

    private void Count(bool success)
    {
        if (!success)
            return;
        BuffLevel++;
        mMonster.NotifyBuffLevelCustomUpdated(this);
    }
}
