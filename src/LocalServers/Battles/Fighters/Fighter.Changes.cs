using System.Collections;

namespace MonsterFive.LocalServers;

/// <summary>How monsters come onto the field, leave it and fall.</summary>
internal sealed partial class Fighter
{
    /// <summary>The player asks for the monster in a slot. The game knows the same rule, so a refusal needs no answer.</summary>
    public void ChangeMonster(int slot)
    {
        if (Room.IsFighting && Player.CanChangeMonster(slot) == ChangeAvailability.AVAILABLE)
            Begin(Change(Team.GetMonster(slot)!));
    }

    private IEnumerable Change(MonsterDataInBattle next)
    {
        Enter(StateTags.CHANGE);
        while (Monster.ChangeTimer > 0)
            yield return null;
        LeaveField();
        if (!IsStanding)
            yield break;
        // The bench may have been put in another order.
        var slot = Team.GetMonsterIndex(next);
        Player.TargetUpdateMonsterInTeam(0, Monster.Data);
        Player.TargetTeamMonstersSwapped(0, slot);
        Team.SwapMonster(0, slot);
        yield return TakeField();
    }

    private void Die()
    {
        // DEAD comes first, so that nothing that a script does at its end reaches the monster.
        Enter(StateTags.DEAD);
        StopRoutine();
        Monster.TriggerMonsterDeathEvent();
        Player.mMonstersAlive.Value = MonstersAlive;
        Player.SendChanges();
        Player.TargetUpdateMonsterInTeam(0, Monster.Data);
        if (MonstersAlive > 0)
            Begin(Replace());
    }

    private IEnumerable Replace()
    {
        yield return WaitInState(MonsterController.totalDeathTime);
        LeaveField();
        var slot = Player.GetFirstMonsterAliveInBench()!.Value;
        Player.TargetSwapDeadMonster(slot);
        Team.SwapDeadMonster(slot);
        yield return TakeField();
    }

    /// <summary>Before the next monster's data comes: what buffs have changed must be undone on the one that bore them.</summary>
    private void LeaveField()
    {
        EndBuffs(def => def.removableWithChange);
        Room.Shots.EndSkillShotsOf(this);
    }

    private IEnumerable TakeField()
    {
        Monster.RpcSetMonsterData(Team.GetMonster(0)!);
        Monster.SetMonsterData(Team.GetMonster(0)!);
        return Spawn();
    }

    private IEnumerable Spawn()
    {
        Enter(StateTags.SPAWN);
        yield return WaitInState(MonsterController.totalSpawnTime);
        Enter(StateTags.IDLE);
    }
}
