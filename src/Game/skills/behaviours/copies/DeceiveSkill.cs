/*
 * Stands in for the controller in slot 0 and forwards cost, cast time, movement, targeting and
 * messages to it, falling back to its own base values when there is none. What players see goes
 * through ShownSkill instead, which switches to slot 1 for as long as the monster is in the CAST
 * state. Nothing is cached: each call looks the slots up again, so a change of slot or state takes
 * effect at once. Once the skill has been executed with success, an event handler plays this
 * skill's own reveal effects.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Works as its monster's first skill, but is cast under the name and look of the second one.</summary>
public sealed class DeceiveSkill : SkillControllerBase
{
    private const int RealSkillIndex = 0;
    private const int FakeSkillIndex = 1;

    /// <summary>Null when that slot is empty or this skill's own: it then works like a skill without a behaviour.</summary>
    public SkillControllerBase? RealSkill => Other(mMonster.GetSkill(RealSkillIndex));

    /// <summary>
    /// The setter writes only this skill's own value, which the getter returns only while RealSkill
    /// is null.
    /// </summary>
    public override float ModifiableCastTime
    {
        get => RealSkill?.ModifiableCastTime ?? base.ModifiableCastTime;
        set => base.ModifiableCastTime = value;
    }

    public override int ModifiableMpCost
    {
        get => RealSkill?.ModifiableMpCost ?? base.ModifiableMpCost;
        set => base.ModifiableMpCost = value;
    }

    /// <summary>
    /// During a cast this is the id of the skill in slot 1, so code that needs this skill's own id
    /// must read SkillDef.id, as the event handler does.
    /// </summary>
    public override int SkillID => ShownSkill?.SkillID ?? base.SkillID;

    private bool IsCasting => mMonster.CurrentStateTag == StateTags.CAST;

    /// <summary>
    /// If slot 1 gives nothing during a cast, this is null and callers fall back to base values,
    /// not to the real skill.
    /// </summary>
    private SkillControllerBase? ShownSkill => IsCasting ? Other(mMonster.GetSkill(FakeSkillIndex)) : RealSkill;

    /// <summary>A joining client reads the records before any copy has taken the real slot.</summary>
    private SkillControllerBase? RecordedSkill => Other(mMonster.GetDealtSkill(RealSkillIndex));

    public override void Initialize(MonsterController monster, int skillIndex, SkillDef? skillData, bool isAux)
    {
        base.Initialize(monster, skillIndex, skillData, isAux);
        // A dedicated server doesn't subscribe, since the handler only plays effects. Removing a
        // handler that was never added does nothing, so OnDestroy needs no such check.
        if (!NetUtils.IsDedicatedServer)
            monster.SkillExecutedEvent += Monster_SkillExecutedEvent;
    }

    public override void OnDestroy() => mMonster.SkillExecutedEvent -= Monster_SkillExecutedEvent;

    /// <summary>
    /// This skill's own definition, buffs, state and MP are checked first, the MP against the real
    /// skill's cost. Only then may the real skill refuse for its own reasons.
    /// </summary>
    public override SkillAvailability CanBeUsed()
    {
        if (SkillDef == null)
            return SkillAvailability.NULL_SKILL;
        if (!mMonster.BuffsAllowSkill(m_skillIndex))
            return SkillAvailability.PREVENTED_BY_BUFF;
        if (mMonster.CurrentStateTag != StateTags.IDLE || CurrentState == States.CASTING)
            return SkillAvailability.MONSTER_NOT_IDLE;
        if (mMonster.CurMP < ModifiableMpCost)
            return SkillAvailability.NOT_ENOUGH_MP;
        return RealSkill?.CanBeUsed() ?? SkillAvailability.AVAILABLE;
    }

    public override void MoveOnEnter() => RealSkill?.MoveOnEnter();

    public override void MoveOnUpdate(float dt) => RealSkill?.MoveOnUpdate(dt);

    public override void MoveOnExit() => RealSkill?.MoveOnExit();

    public override bool OverridesMonsterMovement() => RealSkill?.OverridesMonsterMovement() ?? false;

    public override bool MovementIsTrackeable() => RealSkill?.MovementIsTrackeable() ?? true;

    public override MovementType GetMovementType() => RealSkill?.GetMovementType() ?? base.GetMovementType();

    /// <summary>
    /// Tests for the skill rather than using ??, because a null from the real skill is a valid
    /// answer that must not be replaced by the base's parameters.
    /// </summary>
    public override MovementParams? GetMovementParams() => RealSkill is { } real ? real.GetMovementParams() : base.GetMovementParams();

    public override BattleEntity? GetCustomTarget(MonsterController? target) => RealSkill?.GetCustomTarget(target);

    public override bool GetSkillCastIsTurbo() => !IsCasting && base.GetSkillCastIsTurbo();

    public override string GetDisplayableName() =>
        IsCasting && ShownSkill is { } fake ? fake.GetDisplayableName() : base.GetDisplayableName();

    /// <summary>
    /// Covers ATTACK as well: in CAST the name comes from slot 1, in ATTACK from the real skill.
    /// </summary>
    public override string GetFxName() =>
        mMonster.CurrentStateTag is StateTags.CAST or StateTags.ATTACK && ShownSkill is { } shown ? shown.GetFxName() : base.GetFxName();

    public override int GetDisplayableIconIndex_Cast() => ShownSkill?.GetDisplayableIconIndex_Cast() ?? base.GetDisplayableIconIndex_Cast();

    public override int GetDisplayableIconIndex_Button() =>
        RealSkill is { } real && !HasCustomButtonIcon ? real.GetDisplayableIconIndex_Button() : base.GetDisplayableIconIndex_Button();

    public override int GetDisplayableMpCost() => ShownSkill?.GetDisplayableMpCost() ?? base.GetDisplayableMpCost();

    public override void ReceiveMessage(PacketReader message) => RealSkill?.ReceiveMessage(message);

    /// <summary>
    /// Writes nothing when there is no recorded skill, so the reader must resolve the same slot to
    /// keep its place in the stream.
    /// </summary>
    public override void Serialize(PacketWriter writer) => RecordedSkill?.Serialize(writer);

    public override void Deserialize(PacketReader reader) => RecordedSkill?.Deserialize(reader);

    /// <summary>Gives the trick away, once it has worked.</summary>
    public void Monster_SkillExecutedEvent(int skillId, bool success, List<MonsterController> targets)
    {
        if (!success || skillId != SkillDef!.id || fXController is not { } effects)
            return;
        if (battleView!.SkillFXDataList.Find(record => record.Name == SkillDef.fxName) is not { } own)
            return;
        foreach (var reference in own.onSuccessfulSkillExecutedRefs)
        {
            // The visual effect is optional for each reference, but the sound is requested for
            // each one.
            if (reference.IsSet)
                effects.ManualInstantiateBaseFX(reference, EffectorType.SKILL, EffectorId, responsibleOfSelfdestruction: true);
            effects.PlayOneShotSFX_Async(own.successExecutionSfxRef);
        }
    }

    /// <summary>
    /// Rejecting this controller itself prevents endless recursion: if it sat in slot 0, RealSkill
    /// would be itself and ModifiableCastTime would call itself for ever.
    /// </summary>
    private SkillControllerBase? Other(SkillControllerBase? skill) =>
        skill is { SkillDef: not null } && skill.ControllerID != ControllerID ? skill : null;
}
