namespace MonsterFive;

public partial class MonsterController
{
    /// <summary>On a client: what <see cref="LastSkillCasted"/> goes back to when a predicted cast is refused.</summary>
    private SkillRecord? _lastAcceptedCast;

    /// <summary>Slots 0 to 3, then the auxiliary controllers in the order of their slots. The server counts on this order.</summary>
    public List<SkillControllerBase> Skills { get; } = [];

    /// <summary>The skill being cast or executed; -1 for none.</summary>
    public int CurrentSkillIndex { get; set; } = -1;

    public SkillControllerBase? CurrentSkill => GetSkill(CurrentSkillIndex);

    /// <summary>Null before the first cast.</summary>
    public SkillRecord? LastSkillCasted { get; private set; }

    public SkillRecord? LastSkillExecuted { get; private set; }

    public SkillControllerBase? GetSkill(int skillIndex) => skillIndex >= 0 && skillIndex < Skills.Count ? Skills[skillIndex] : null;

    /// <summary>What the monster's data has put into a slot, even if a copy has taken it since.</summary>
    public SkillControllerBase? GetDealtSkill(int skillIndex) => _dealtSkills.ElementAtOrDefault(skillIndex);

    public int GetSkillCount() => Skills.Count;

    public SkillControllerBase? GetSkillById(int id)
    {
        foreach (var skill in Skills)
        {
            if (skill.SkillDef?.id == id)
                return skill;
        }
        return null;
    }

    public SkillControllerBase? GetSkillByControllerId(int controllerID)
    {
        foreach (var skill in Skills)
        {
            if (skill.ControllerID == controllerID)
                return skill;
        }
        return null;
    }

    public void SetSkill(int skillIndex, SkillControllerBase controller)
    {
        if (skillIndex < 0 || skillIndex >= Skills.Count)
            return;
        Skills[skillIndex] = controller;
        monsterReloadedEvent?.Invoke();
    }

    public bool CanUseSkill(int skillIndex, int targetIndex) =>
        GetSkill(skillIndex) is { SkillDef: not null } skill && skill.CanBeUsed() == SkillAvailability.AVAILABLE;

    /// <summary>Whom the current skill is for; null without one.</summary>
    public List<MonsterController>? GetCurrentTargets() => CurrentSkill?.SkillDef is { } def
        ? SkillControllerBase.GetSelectedTargetsFromIndex(this, currentTargetIndex.Value, def.targetType)
        : null;

    public MonsterDef? GetMonsterDef() => GameDataManager.Instance.MonsterDefs.GetValueOrDefault(Data.monsterRaceID);

    public MonsterMovementParams? GetMonsterMovementParams() =>
        CurrentSkill?.mockupMonsterMovementParams ?? GetMonsterDef()?.MonsterMovementParams;

    public void RecordSkillCasted(SkillControllerBase skill) => LastSkillCasted = Record(skill);

    public void RecordSkillUsed(SkillControllerBase skill) => LastSkillExecuted = Record(skill);

    private SkillRecord Record(SkillControllerBase skill)
    {
        var steps = skill.mockupMonsterMovementParams ?? GetMonsterDef()?.MonsterMovementParams;
        return new()
        {
            monsterUID = skill.HashedOwnerMonsterUID,
            skillID = skill.SkillDef?.id ?? -1,
            skillIndex = skill.m_skillIndex,
            mpCost = skill.ModifiableMpCost,
            castTime = skill.ModifiableCastTime,
            modifiableAttributes = ModifiableAttributes.DeepClone(),
            monsterMovementParams = steps == null ? null : new(steps),
        };
    }
}
