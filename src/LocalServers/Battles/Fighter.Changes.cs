using System.Collections;

namespace MonsterFive.LocalServers;

/// <summary>How monsters come onto the field, leave it and fall.</summary>
internal sealed partial class Fighter
{
    /// <summary>The player asks for the monster in a slot. The game knows the same rule, so a refusal needs no answer.</summary>
    public void ChangeMonster(int slot)
    {
        if (_room.IsFighting && Player.CanChangeMonster(slot) == ChangeAvailability.AVAILABLE)
            Begin(Change(Team.GetMonster(slot)!));
    }

    private IEnumerable Change(MonsterDataInBattle next)
    {
        Enter(StateTags.CHANGE);
        while (Monster.ChangeTimer > 0)
            yield return null;
        // The bench may have been put in another order.
        var slot = Team.GetMonsterIndex(next);
        Player.TargetUpdateMonsterInTeam(0, Monster.Data);
        Player.TargetTeamMonstersSwapped(0, slot);
        Team.SwapMonster(0, slot);
        foreach (var step in TakeField())
            yield return step;
    }

    private void Die()
    {
        Stop();
        Enter(StateTags.DEAD);
        Monster.TriggerMonsterDeathEvent();
        Player.mMonstersAlive.Value = MonstersAlive;
        Player.SendChanges();
        Player.TargetUpdateMonsterInTeam(0, Monster.Data);
        if (MonstersAlive > 0)
            Begin(Replace());
    }

    private IEnumerable Replace()
    {
        while (Monster.TimeInCurrentState < MonsterController.totalDeathTime)
            yield return null;
        var slot = Player.GetFirstMonsterAliveInBench()!.Value;
        Player.TargetSwapDeadMonster(slot);
        Team.SwapDeadMonster(slot);
        foreach (var step in TakeField())
            yield return step;
    }

    private IEnumerable TakeField()
    {
        // What buffs have changed must be undone on the monster that bore them.
        EndBuffs();
        Monster.SetMonsterData(Team.GetMonster(0)!);
        Monster.RpcSetMonsterData(Monster.Data);
        return Spawn();
    }

    private IEnumerable Spawn()
    {
        Enter(StateTags.SPAWN);
        while (Monster.TimeInCurrentState < MonsterController.totalSpawnTime)
            yield return null;
        Enter(StateTags.IDLE);
    }
}
