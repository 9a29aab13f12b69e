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
        var slot = Buff.damageSkills[Fighter.Room.Random.Next(Buff.damageSkills.Count)].m_skillIndex;
        var target = Fighter.Enemy.Player.TeamNumber;
        if (!Monster.CanUseSkill(slot, target))
            return;
        Buff.m_skillTryingToUse = slot;
        Fighter.UseSkill(slot, target);
        Buff.m_skillTryingToUse = -1;
    }
}
