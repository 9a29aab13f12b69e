namespace MonsterFive;

/// <summary>A skill that gives its monster a buff, and ends that buff when it is used again. Its slot follows the buff.</summary>
public abstract class ToggleSkill(string buffName) : SkillControllerBase
{
    /// <summary>The monster's first buff of this kind, even if it has been stopped.</summary>
    public BuffControllerBase? Buff => FindBuff(buffName);

    public bool IsOn => HasLiveBuff(buffName);

    public override void Initialize(MonsterController monster, int skillIndex, SkillDef? skillData, bool isAux)
    {
        base.Initialize(monster, skillIndex, skillData, isAux);
        // A joining client hears of the buff, but not of the use that gave it.
        monster.BuffReceivedEvent += OnBuffChanged;
        monster.BuffEndedEvent += OnBuffChanged;
        monster.SkillExecutedEvent += OnSkillExecuted;
    }

    public override void OnDestroy()
    {
        mMonster.BuffReceivedEvent -= OnBuffChanged;
        mMonster.BuffEndedEvent -= OnBuffChanged;
        mMonster.SkillExecutedEvent -= OnSkillExecuted;
    }

    /// <summary>Sets cost and look of the slot by <see cref="IsOn"/>.</summary>
    protected abstract void UpdateSlot();

    /// <summary>The skill has been executed, and its buff is gone.</summary>
    protected virtual void OnSwitchedOff() { }

    protected bool HasLiveBuff(string name) => FindBuff(name) is { ShouldBeDestroyed: false };

    // Buttons ask every frame.
    private BuffControllerBase? FindBuff(string name)
    {
        foreach (var buff in mMonster.BuffDebuffs)
        {
            if (buff.Def.name == name)
                return buff;
        }
        return null;
    }

    private void OnBuffChanged(BuffControllerBase buff)
    {
        if (buff.Def.name == buffName)
            UpdateSlot();
    }

    private void OnSkillExecuted(int skillId, bool success, List<MonsterController> targets)
    {
        if (skillId != SkillID || !success)
            return;
        UpdateSlot();
        if (!IsOn)
            OnSwitchedOff();
    }
}
