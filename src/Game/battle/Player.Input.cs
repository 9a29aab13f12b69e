using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>What the local player does.</summary>
public partial class Player
{
    private bool _isLocal;

    /// <summary>Uses a skill if it can be used now. The cast begins at once; the server may take it back.</summary>
    /// <param name="allowWhenFrozen">Also while the battle stands still.</param>
    public void DoSkill(int skillIndex, int targetIndex, bool allowWhenFrozen)
    {
        if (!CanCommand(nameof(DoSkill)))
            return;
        OnPlayerPlayerCommandReceivedClientEvent?.Invoke(this, skillIndex);
        if (Monster == null || !InputEnabled || skillIndex is < 0 or >= MonsterData.SkillSlots)
            return;
        if (Monster.TimeScale == 0 && !allowWhenFrozen)
            return;
        if (Monster.GetSkill(skillIndex)?.CanBeUsed() != SkillAvailability.AVAILABLE)
            return;
        var castTimer = Monster.CastTimer;
        Monster.ClientUseSkill(skillIndex, targetIndex, castTimer);
        CmdUseSkill(skillIndex, targetIndex, castTimer);
    }

    /// <summary>Asks the server for a skill without checking whether it can be used.</summary>
    public void DoSkill(int skillIndex, int targetIndex, float param)
    {
        if (!CanCommand(nameof(DoSkill)))
            return;
        OnPlayerPlayerCommandReceivedClientEvent?.Invoke(this, skillIndex);
        var isSlot = skillIndex is >= 0 and < MonsterData.SkillSlots;
        if (isSlot && Monster is { TimeScale: not 0 } && Monster.GetSkill(skillIndex) != null)
            CmdUseSkill(skillIndex, targetIndex, param);
    }

    /// <summary>Asks for the monster in a slot. Ask <see cref="CanChangeMonster"/> first.</summary>
    public void ChangeMonster(int monsterIndex)
    {
        CmdChangeMonster(monsterIndex);
        OnMonsterChangeClientEvent?.Invoke(this, monsterIndex);
    }

    /// <summary>Asks for two waiting monsters to change places.</summary>
    public void SwapMonster(int fromIndex, int toIndex)
    {
        OnTeamChangedClientEvent?.Invoke(this, fromIndex, toIndex);
        CmdSwapMonster(fromIndex, toIndex);
    }

    /// <summary>Whether the monster in a slot may come onto the field. The battle screen asks every frame.</summary>
    public ChangeAvailability CanChangeMonster(int monsterIndex)
    {
        if (monsterIndex <= 0 || Monster == null || MonsterTeam?.GetMonster(monsterIndex) is not { } next)
            return ChangeAvailability.NULL_MONSTER;
        if (next.curHP <= 0)
            return ChangeAvailability.DEAD;
        if (!m_InputEnabled.Value && m_ForcedInputEnabled != true)
            return ChangeAvailability.PLAYER_INPUT_DISABLED;
        if (Monster.CurrentStateTag != StateTags.IDLE)
            return ChangeAvailability.MONSTER_NOT_IDLE;
        foreach (var buff in Monster.BuffDebuffs)
        {
            if (!buff.CanChangeMonster(next))
                return ChangeAvailability.PREVENTED_BY_BUFF;
        }
        return ChangeAvailability.AVAILABLE;
    }

    /// <summary>The slot of the first waiting monster that lives.</summary>
    public int? GetFirstMonsterAliveInBench()
    {
        for (var slot = 1; slot < MonsterTeam?.GetNumMonsters(); slot++)
        {
            if (MonsterTeam.GetMonster(slot) is { curHP: > 0 })
                return slot;
        }
        return null;
    }

    protected override void OnLocalPlayerStarted()
    {
        _isLocal = true;
        if (LocalPlayerTeam == -1)
            LocalPlayerTeam = TeamNumber;
    }

    protected override void OnDestroy()
    {
        if (_isLocal)
            LocalPlayerTeam = -1;
        Monster?.Object.Destroy();
    }

    private static bool CanCommand(string function)
    {
        if (NetClient.IsActive)
            return true;
        Log.Warning("[Player] {0} was called without a battle connection", function);
        return false;
    }
}
