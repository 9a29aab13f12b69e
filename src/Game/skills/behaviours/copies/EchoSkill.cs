/*
 * Watches the confirmed states of its monster and turns the last cast skill into a copy in its own
 * slot. A cast from another slot is checked against the row's rules, queued with its price and
 * cast time, and then put into the slot. Casting the copy clears the queue, and the return to IDLE
 * empties the slot unless something new was queued meanwhile. The set of repeated skills outlives
 * each copy and travels with the progress data, so the rule against repeating twice still holds
 * after a transfer.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Lets its monster repeat, once, the skill that it cast last: sooner, and at the echo's own cost and strength.</summary>
public sealed class EchoSkill : CopyingSkill
{
    /// <summary>
    /// Entries are compared by value, so the same skill cast by a different monster counts as a new
    /// one.
    /// </summary>
    private readonly HashSet<EchoedSkillRecord> _echoedSkills = [];
    private bool _canRepeatTwice;
    private bool _canRepeatTurbos;

    /// <summary>The monster may repeat the last cast of the one that it replaces.</summary>
    private bool _canRepeatPreviousMonster;

    public override void Initialize(MonsterController monster, int skillIndex, SkillDef? skillData, bool isAux)
    {
        base.Initialize(monster, skillIndex, skillData, isAux);
        // A row without these keys may repeat a skill again and may repeat turbos, but may not
        // take over the previous monster's last cast.
        _canRepeatTwice = GetRule("canBeUsedMultipleTimesPerMove", whenMissing: true);
        _canRepeatTurbos = GetRule("canBeAppliedToTurbos", whenMissing: true);
        _canRepeatPreviousMonster = GetRule("canBeUsedWithPreviousMonsterLastSkill", whenMissing: false);
    }

    public override SkillAvailability CanBeUsed() => SkillAvailability.PREVENTED_BY_SKILL;

    public override void OnMonsterStateChanged(StateTags newState)
    {
        SuscribeToEnemyStatechanges();
        if (newState == StateTags.CAST && IsSlotInUse)
            fXController?.PlaySkillFX(this, true, StateTags.CAST);
    }

    public override void OnMonsterStateConfirmed(StateTags newState)
    {
        var last = mMonster.LastSkillCasted;
        // The last cast can belong to another monster, recognised by its differing UID. It is
        // taken over in whichever state is confirmed, not only on CAST.
        if (last != null && last.monsterUID != mMonster.Data.HashedMonsterUID && _canRepeatPreviousMonster)
            Repeat(last);

        if (newState == StateTags.CAST && IsSlotInUse)
        {
            wasCastingThisSkill = true;
            // Clearing the queue here lets the IDLE branch tell whether a new skill was queued
            // during this cast; if not, the used copy is removed.
            QueuedCopiedSkillDef = null;
        }
        else if (newState == StateTags.CAST && last != null && last.skillIndex != m_skillIndex)
        {
            // Casts from the echo's own slot are excluded, so an echo doesn't echo itself.
            Repeat(last);
        }
        else if (newState == StateTags.IDLE && wasCastingThisSkill)
        {
            if (QueuedCopiedSkillDef == null)
                RestoreEmptySkillController();
            wasCastingThisSkill = false;
        }
    }

    /// <summary>False when the skill is unknown, or the row's rules forbid repeating it.</summary>
    public bool EnqueueSkill(SkillRecord skillRecord)
    {
        var echoed = new EchoedSkillRecord(skillRecord.skillID, skillRecord.monsterUID);
        if (_echoedSkills.Contains(echoed) && !_canRepeatTwice)
            return false;
        QueuedCopiedSkillDef = SkillCopy.FindDef(skillRecord.skillID);
        if (QueuedCopiedSkillDef == null || (QueuedCopiedSkillDef.isTurbo && !_canRepeatTurbos))
            return false;
        // Recorded only after the checks, so a refused cast doesn't count as a repeat.
        _echoedSkills.Add(echoed);
        QueuedSkillMpCost = skillRecord.mpCost;
        QueuedMovementparams = skillRecord.monsterMovementParams ?? new();
        var reduction = SkillDef!.GetScaledCustomDataInt("castTimePctgReduction", mMonster.ModifiableAttributes);
        // With a reduction of 25, a cast time of 2 becomes 75 / 100 * 2 = 1.5. A reduction above
        // 100 would give a negative time, hence the floor of 0.
        QueuedSkillCastTime = Math.Max(0, (100 - reduction) / 100f * skillRecord.castTime);
        // Outside IDLE the skill is only queued; filling the slot is left to the caller, as Repeat
        // does.
        if (mMonster.ConfirmedStateTag != StateTags.IDLE)
            return true;
        if (IsChargingBeam)
            AnnounceQueuedSkill();
        else
            UpdateCopiedSkill(QueuedCopiedSkillDef);
        return true;
    }

    public void UpdateCopiedSkill(SkillDef? copiedSkillDef)
    {
        if (copiedSkillDef == null)
            return;
        // The copy is scaled by this monster's base level in the echo's attribute, or 0 if it
        // lacks one, not by the level of the skill's first caster.
        var level = mMonster.ModifiableAttributes.GetValueOrDefault(SkillDef!.attribute)?.baseValue ?? 0;
        PutIntoSlot(Queued with { Def = copiedSkillDef, AttributeLevel = level });
    }

    public void RestoreEmptySkillController() => PutIntoSlot(SkillCopy.None);

    /// <summary>
    /// The attribute level is not written, because UpdateCopiedSkill works it out again on reading.
    /// Deserialize must read these four values in the same order.
    /// </summary>
    public override void Serialize(PacketWriter writer)
    {
        writer.WriteInt(Held.SkillId);
        writer.WriteInt(Held.MpCost);
        writer.WriteFloat(Held.CastTime);
        Held.Steps.Serialize(writer);
    }

    public override void Deserialize(PacketReader reader)
    {
        QueuedCopiedSkillDef = SkillCopy.FindDef(reader.ReadInt());
        QueuedSkillMpCost = reader.ReadInt();
        QueuedSkillCastTime = reader.ReadFloat();
        QueuedMovementparams = MonsterMovementParams.Deserialize(reader);
        UpdateCopiedSkill(QueuedCopiedSkillDef);
    }

    public override void SerializeProgress(PacketWriter writer)
    {
        base.SerializeProgress(writer);
        writer.WriteInt(_echoedSkills.Count);
        foreach (var echoed in _echoedSkills)
        {
            writer.WriteInt(echoed.skillId);
            writer.WriteInt(echoed.monsterUID);
        }
    }

    public override void DeserializeProgress(PacketReader reader)
    {
        base.DeserializeProgress(reader);
        // C# evaluates arguments from left to right, so the skill id is read before the UID,
        // matching the order of writing.
        for (var count = reader.ReadInt(); count > 0; count--)
            _echoedSkills.Add(new(reader.ReadInt(), reader.ReadInt()));
    }

    /// <summary>
    /// The MP cost is the echo's own; only the cast time, already reduced, comes from the copy.
    /// </summary>
    protected override void Prepare(SkillControllerBase controller, SkillCopy copy) =>
        SetPrice(controller, SkillDef!.mpCost, copy.CastTime);

    private bool GetRule(string key, bool whenMissing) =>
        SkillDef!.HasCustomData(key) ? SkillDef.GetCustomDataBool(key) : whenMissing;

    private void Repeat(SkillRecord cast)
    {
        if (EnqueueSkill(cast))
            UpdateCopiedSkill(QueuedCopiedSkillDef);
    }
}
