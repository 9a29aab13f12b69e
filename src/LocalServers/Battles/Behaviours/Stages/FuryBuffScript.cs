namespace MonsterFive.LocalServers;

/// <summary>A monster out of control attacks with whatever it can pay for.</summary>
internal sealed class FuryBuffScript : BuffScript<FuryBuff>
{
    public override void OnUpdate(float dt)
    {
        if (!Buff.HasLostControl || Monster.CurrentStateTag != StateTags.IDLE)
            return;
        if (!Fighter.Enemy.IsStanding || Buff.damageSkills.Count == 0)
            return;
        var skill = Buff.damageSkills[Fighter.Room.Random.Next(Buff.damageSkills.Count)];
        var slot = skill.m_skillIndex;
        var target = Fighter.Enemy.Player.TeamNumber;
        // The skills were listed when the rage began. A beam that was ready then may have become its charge again.
        if (skill.SkillDef is not { DoesDamage: true } || !Monster.CanUseSkill(slot, target))
            return;
        Buff.m_skillTryingToUse = slot;
        Fighter.UseSkill(slot, target);
        Buff.m_skillTryingToUse = -1;
    }
}
