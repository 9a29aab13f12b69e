using static MonsterFive.MonsterController.DamageEventData;

namespace MonsterFive.LocalServers;

/// <summary>How buffs come, work and go.</summary>
internal sealed partial class Fighter
{
    private readonly List<BuffScript> _buffs = [];

    /// <summary>The buffs of one step, since their scripts may give and end others.</summary>
    private readonly List<BuffScript> _steppingBuffs = [];

    /// <summary>The scripts of the monster's buffs, oldest first.</summary>
    public IReadOnlyList<BuffScript> Buffs => _buffs;

    public BuffScript? FindBuff(BuffDef def) => _buffs.Find(script => script.Buff.Def.ID == def.ID);

    /// <summary>
    /// Gives the monster a buff, or restarts the one it has. Null when it does not land; a <see cref="Restraint"/> is then reported as
    /// dodged.
    /// </summary>
    public BuffScript? GiveBuff(BuffDef def, IBattleEffector cause, int creationParam = 0)
    {
        EndStoppedBuffs();
        if (!IsStanding || IsProtectedFrom(def, cause))
            return null;
        if (BuffDebuffFactory.Create(def.controllerScript) is not { } buff)
            return null;
        buff.Initialize(Monster, cause.OwnerMonster!, def, creationParam);
        if (buff is Restraint && ResistsRestraints())
        {
            Report(DamageFlags.Dodged, 0, buff);
            return null;
        }
        if (FindBuff(def) is { IsRestartable: true } present)
        {
            Monster.TriggerBuffRestarted(present.Buff);
            return present;
        }
        buff.OnCreate();
        var script = ScriptFactory.Create(this, buff);
        script.OnCreate();
        _buffs.Add(script);
        Monster.TriggerBuffAdded(buff);
        script.OnAdded();
        return script;
    }

    /// <summary>Takes a buff off the monster at once. One that is only stopped follows within a step.</summary>
    public void EndBuff(BuffScript script)
    {
        if (!_buffs.Remove(script))
            return;
        script.End();
        Monster.TriggerBuffEnded(script.Buff);
        if (script.Buff is Restraint { HasHeld: false })
            Report(DamageFlags.Dodged, 0, script.Buff);
        else if (script.Buff is Restraint && BuffControllerBase.FindDef(nameof(WideAwake)) is { } relief)
            GiveBuff(relief, script.Buff);
        if (script.Buff.HasExpired && BuffControllerBase.FindDef(script.Buff.Def.buffProducedName) is { } next)
            GiveBuff(next, script.Buff);
    }

    /// <summary>Removes the buffs that have stopped themselves, or each other.</summary>
    public void EndStoppedBuffs()
    {
        while (_buffs.Find(static script => script.Buff.ShouldBeDestroyed) is { } stopped)
            EndBuff(stopped);
    }

    /// <summary>Calls a hook of every buff's script that is still at work.</summary>
    public void TellBuffScripts(Action<BuffScript> tell)
    {
        foreach (var script in _buffs.ToArray())
        {
            if (IsStanding && !script.Buff.ShouldBeDestroyed)
                tell(script);
        }
    }

    private BuffScript? FindBuff(BuffControllerBase buff) => _buffs.Find(script => script.Buff == buff);

    private bool IsProtectedFrom(BuffDef def, IBattleEffector cause) => Monster.BuffDebuffs.Exists(buff =>
        buff.ProtectsFromBuff(def, cause.OwnerMonster!) || buff.ProtectsFromBuffBeingAddedOrRefreshed(def, cause));

    private bool ResistsRestraints() => Monster.BuffDebuffs.Exists(buff => buff is Restraint or WideAwake);

    private void StepBuffs()
    {
        _steppingBuffs.Clear();
        _steppingBuffs.AddRange(_buffs);
        foreach (var script in _steppingBuffs)
        {
            if (IsStanding && !script.IsOver)
                Step(script);
        }
        EndStoppedBuffs();
    }

    private void Step(BuffScript script)
    {
        if (script.Buff.SteppedInLastUpdate())
        {
            Monster.TriggerBuffStep(script.Buff);
            script.OnStep();
        }
        if (!script.Buff.ShouldBeDestroyed)
            script.OnUpdate(Room.StepTime);
    }

    private void EndBuffs(Predicate<BuffDef> match)
    {
        while (_buffs.FindLast(script => match(script.Buff.Def)) is { } last)
            EndBuff(last);
    }
}
