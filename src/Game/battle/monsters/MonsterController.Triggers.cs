using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// How the server reports what happens to a monster. Each method tells the clients first, and then the server's own skills and
/// buffs: through the events that a client would raise, and through the hooks that only the server calls.
/// </summary>
public partial class MonsterController
{
    public void TriggerStateChanged(StateTags state, int skillIndex)
    {
        RpcOnStateChanged(state, skillIndex);
        OnStateChangedInternal(state, skillIndex);
        ConfirmState(state);
        if (state == StateTags.CHANGE)
            TellBuffs(buff => buff.NotifyMonsterChange());
    }

    public void TriggerMonsterDeathEvent()
    {
        RpcOnMonsterDied();
        MonsterDiedEvent?.Invoke(this);
        foreach (var monster in CurrentBattle?.Monsters ?? [])
            monster.TellBuffs(buff => buff.OnMonsterDied(this));
    }

    public void TriggerDamageEvent(DamageEventData data)
    {
        RpcDamageReceivedEvent(data);
        CurrentSkill?.OnDamageTaken(data);
        ReceiveDamage(data);
    }

    /// <summary>Before the skill has its effect.</summary>
    public void TriggerSkillReceived(MonsterController attacker, SkillDef skill, bool isAffected)
    {
        RpcOnSkillReceived(attacker, skill.id, isAffected);
        SkillReceivedEvent?.Invoke(attacker, skill.id, isAffected);
    }

    /// <summary>After the skill's damage, which the buffs must still change, and before its own buff, which it must not end.</summary>
    public void NotifySkillReceived(MonsterController attacker, SkillDef skill, bool isAffected) =>
        TellBuffs(buff => buff.OnSkillReceived(skill, isAffected, attacker));

    public void TriggerSkillExecuted(SkillDef skill, bool success, List<MonsterController> targets)
    {
        RpcOnSkillExecuted(skill.id, success, targets);
        ReceiveSkillExecuted(skill.id, success, targets);
        TellBuffs(buff => buff.OnSkillExecuted(skill, success, targets));
    }

    public void TriggerSkillStateChanged(SkillControllerBase skill, SkillControllerBase.States state)
    {
        TargetSkillStateChanged(skill.m_skillIndex, state);
        skill.ClientSetState(state);
    }

    public void TriggerTurboUsed()
    {
        RpcTurboUsedEvent();
        Data.statistics.turboUsed = true;
    }

    /// <summary>Puts a created buff on the monster.</summary>
    public void TriggerBuffAdded(BuffControllerBase added)
    {
        RpcBuffDebuffAdded(added);
        TellBuffs(buff => buff.OnBuffReceived(added.Def));
        BuffDebuffs.Add(added);
        BuffReceivedEvent?.Invoke(added);
    }

    public void TriggerBuffRestarted(BuffControllerBase buff)
    {
        buff.OnWillRefresh();
        RpcBuffDebuffRestarted(buff);
        RestartBuff(buff);
    }

    public void TriggerBuffStep(BuffControllerBase buff)
    {
        RpcBuffDebuffStep(buff);
        BuffStepEvent?.Invoke(buff);
    }

    /// <summary>Stops a buff and takes it off the monster.</summary>
    public void TriggerBuffEnded(BuffControllerBase ended)
    {
        RpcBuffDebuffEnded(ended);
        EndBuff(ended.EffectorId);
        TellBuffs(buff => buff.OnBuffEnded(ended.Def));
    }

    /// <summary>Gives clients the server's energy, whatever the monster is doing there.</summary>
    public void ForceReplicateMP()
    {
        if (NetUtils.IsServer)
            RpcOnForceReplicateMP(CurMP);
        else
            Log.Warning("[MonsterController] the server's function ForceReplicateMP was called on a client");
    }

    private void TellBuffs(Action<BuffControllerBase> tell)
    {
        for (var i = 0; i < BuffDebuffs.Count; i++)
        {
            if (!BuffDebuffs[i].ShouldBeDestroyed)
                tell(BuffDebuffs[i]);
        }
    }
}
