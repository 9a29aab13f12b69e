using System.Collections;

namespace MonsterFive.LocalServers;

/// <summary>How a command for a skill is checked and its script run, and the actions that such a script is made of.</summary>
internal sealed partial class Fighter
{
    /// <summary>Seconds, like the next one.</summary>
    private const float MaxRunTime = 4;

    /// <summary>How far a client's cast timer is believed to be from the server's.</summary>
    private const float MaxCastTimerError = 0.25f;

    /// <summary>How far a client's energy may be ahead: it grows with every frame, the server's with every step.</summary>
    private const float MaxEnergyLead = 0.15f;

    /// <summary>The use in progress.</summary>
    private SkillScript? _use;

    /// <summary>A command that came just before its energy.</summary>
    private (int Slot, int Target, float Param)? _early;

    /// <summary>The player asks for a skill.</summary>
    /// <param name="target">A player's number. It counts only where there is a choice.</param>
    /// <param name="param">What the client had left of a cast in progress.</param>
    public void UseSkill(int slot, int target, float param = 0)
    {
        _early = null;
        if (slot is < 0 or >= MonsterData.SkillSlots)
            return;
        if (Room.IsFighting && IsEnergyDue(slot))
            _early = (slot, target, param);
        else if (!Room.IsFighting || !TryUseSkill(slot, target, float.IsFinite(param) ? param : 0))
            Refuse(slot);
    }

    /// <summary>Takes the cost and waits out the cast.</summary>
    public IEnumerable Cast()
    {
        if (_use is not { } use)
            yield break;
        Enter(StateTags.CAST, use.Slot);
        // An energy update that was on its way at the tap has undone the cost on the owner's client.
        Monster.ForceReplicateMP();
        if (use.SlotSkill.IsTurbo)
            Monster.TriggerTurboUsed();
        while (Monster.CastTimer > 0 && !use.SlotSkill.ForceImmediateCast)
            yield return null;
    }

    /// <summary>Runs until the monster touches its target, or the shape that its skill names, or the target's home.</summary>
    public IEnumerable RunTo(Fighter target)
    {
        yield return MoveUntil(() => Monster.TimeInCurrentState >= MaxRunTime || HasReached(target));
        PlaceBody(Body.Position with { Y = Body.GetHeight() / 2 });
    }

    /// <summary>Stays in MOVE, for at least one step.</summary>
    public IEnumerable MoveUntil(Func<bool> hasArrived)
    {
        if (_use == null)
            yield break;
        Enter(StateTags.MOVE, _use.Slot);
        do
            yield return null;
        while (!hasArrived());
    }

    /// <summary>Enters ATTACK and waits for the moment of the blow.</summary>
    public IEnumerable Strike()
    {
        if (_use == null)
            yield break;
        var moment = _use.AttackTime * _use.Def.attackMomentPercent;
        Enter(StateTags.ATTACK, _use.Slot);
        yield return WaitInState(moment);
    }

    /// <summary>Waits until the monster has been in its state for this time, at that state's speed.</summary>
    public IEnumerable WaitInState(float seconds)
    {
        while (Monster.TimeInCurrentState < seconds)
            yield return null;
    }

    private void UseEarlySkill()
    {
        if (_early is { } command && !IsEnergyDue(command.Slot))
            UseSkill(command.Slot, command.Target, command.Param);
    }

    /// <summary>Whether a skill lacks nothing but the energy of a moment.</summary>
    private bool IsEnergyDue(int slot)
    {
        var skill = Monster.Skills[slot];
        return skill.CanBeUsed() == SkillAvailability.NOT_ENOUGH_MP
            && skill.ModifiableMpCost - Monster.CurMP <= Monster.ModifiableEnergyRecoverRate.GetTotalValue() * MaxEnergyLead;
    }

    private bool TryUseSkill(int slot, int target, float param)
    {
        if (!Monster.CanUseSkill(slot, target) || Monster.BuffDebuffs.Exists(buff => !buff.OnWillUseSkill(slot, target, param)))
            return false;
        if (Monster.CurrentStateTag != StateTags.IDLE)
            return TryUseAgain(slot, param);
        var skill = Monster.Skills[slot];
        var script = ScriptFactory.Create(this, skill);
        if (SkillControllerBase.GetSelectedTargetsFromIndex(Monster, target, script.Def.targetType) is not [_, ..] targets)
            return false;
        ReadySkills();
        if (!skill.Use(param))
            return false;
        script.Targets = targets.ConvertAll(Room.GetFighter);
        Monster.currentTargetIndex.Value = script.Target.Player.TeamNumber;
        Monster.SendChanges(Monster.currentTargetIndex);
        Begin(Run(script));
        return true;
    }

    /// <summary>A second tap, of a skill that is available during its own cast.</summary>
    private bool TryUseAgain(int slot, float param)
    {
        if (Monster.CurrentStateTag != StateTags.CAST || _use?.Slot != slot)
            return false;
        _use.UseAgain(Math.Clamp(param, Monster.CastTimer - MaxCastTimerError, Monster.CastTimer + MaxCastTimerError));
        return true;
    }

    /// <summary>The owner's game has begun the cast without waiting. Only a cast that ends takes it back for certain.</summary>
    private void Refuse(int slot)
    {
        if (Monster.CurrentStateTag == StateTags.IDLE)
        {
            Monster.TargetOnStateChanged(StateTags.CAST, slot);
            Monster.TargetOnStateChanged(StateTags.IDLE, -1);
            // For clients that do not know the two calls above. On all others the monster is idle already.
            Monster.RpcOnStateChanged(StateTags.IDLE, -1);
        }
        Monster.ForceReplicateMP();
    }

    private IEnumerable Run(SkillScript script)
    {
        _use = script;
        yield return script.Use();
        Interrupt();
    }

    private void EndUse()
    {
        if (_use is not { } use)
            return;
        _use = null;
        use.End();
    }

    /// <summary>Makes skills usable again that their last use, or a style not yet fulfilled, has left in another state.</summary>
    private void ReadySkills()
    {
        if (Monster.CurrentStateTag != StateTags.IDLE)
            return;
        for (var slot = 0; slot < MonsterData.SkillSlots; slot++)
        {
            var skill = Monster.Skills[slot];
            if (skill.CurrentState != SkillControllerBase.States.READY && !WaitsForStyle(skill))
                Monster.TriggerSkillStateChanged(skill, SkillControllerBase.States.READY);
        }
    }

    private bool WaitsForStyle(SkillControllerBase skill) =>
        skill is { IsTurbo: true, SkillDef.infiniteTurbo: false } && Monster.StyleController?.GetProgress() != 1;

    private bool HasReached(Fighter target)
    {
        if (Monster.Touches(target.Monster))
            return true;
        return Monster.mMovementTarget is { } goal && goal != target.Body && Body.CollidesWith(goal);
    }
}
