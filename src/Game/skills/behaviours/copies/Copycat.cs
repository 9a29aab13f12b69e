/*
 * Copies the opponent's last cast into this monster's slot, using the slot handling and queue of
 * CopyingSkill. A confirmed opponent cast reaches OnEnemyCast, which fills the queue; the copy is
 * made at once if this monster is confirmed idle and not charging a beam, and otherwise by OnIdle.
 * Casting the copy clears the queue, so the next idle empties the slot unless the opponent has
 * cast again. Opponents' views are loaded ahead, so that Prepare can select one when a copy is
 * made.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Lets its monster use, once, the skill that the opponent cast last: at the opponent's strength, and a little cheaper.</summary>
public sealed class Copycat : DisguisingSkill
{
    /// <summary>Energy that a copy costs less.</summary>
    public const int Discount = 1;

    /// <summary>By skin id and race id. Null stands for a view that is being loaded.</summary>
    private readonly Dictionary<string, IMonsterView?> _copiedMonsterViewsBuffer = [];

    public override SkillAvailability CanBeUsed() => SkillAvailability.PREVENTED_BY_SKILL;

    public override void OnDestroy()
    {
        base.OnDestroy();
        DestroyViews(keptKey: null);
    }

    public override void OnMonsterStateChanged(StateTags newState)
    {
        SuscribeToEnemyStatechanges();
        UpdateDisguise(newState, wasCastingThisSkill);
    }

    public override void OnMonsterStateConfirmed(StateTags newState)
    {
        if (newState == StateTags.CAST && IsSlotInUse)
        {
            wasCastingThisSkill = true;
            // An opponent's cast after this point fills the queue anew, which is how OnIdle tells
            // whether to replace the copy or empty the slot.
            QueuedCopiedSkillDef = null;
        }
        else if (newState == StateTags.IDLE)
        {
            OnIdle();
        }
    }

    public override void OnEnemyStateChanged(StateTags newState, MonsterController caster)
    {
        if (newState == StateTags.SPAWN)
            BufferMonsterView(GetSkinOf(caster.Data));
        else if (newState == StateTags.CAST && caster.CurrentSkill is { SkillDef.name: not EnergyBlast.BeamName } skill)
            OnEnemyCast(caster, skill);
    }

    /// <summary>
    /// A null skill or skin leaves the slot as it is; RestoreEmptySkill is the way to empty it. The
    /// steps come from the queue, not from an argument.
    /// </summary>
    public void UpdateCopiedSkill(
        SkillDef? copiedSkillDef, MonsterSkinData? copiedMonsterSkin,
        int copiedSkillMpCost, float copiedSkillCastTime, int copiedSkillAttLevel)
    {
        if (copiedSkillDef == null || copiedMonsterSkin == null)
            return;
        PutIntoSlot(new(
            copiedSkillDef, copiedMonsterSkin, copiedSkillAttLevel, copiedSkillMpCost, copiedSkillCastTime, QueuedMovementparams));
    }

    public void RestoreEmptySkill() => PutIntoSlot(SkillCopy.None);

    /// <summary>Starts loading a hidden view of a monster, unless there is one.</summary>
    public void BufferMonsterView(MonsterSkinData skinData)
    {
        // The null entry reserves the key before loading starts, so a second call meanwhile loads
        // nothing.
        if (battleView != null && _copiedMonsterViewsBuffer.TryAdd(GetKey(skinData), null))
            LoadView(skinData).Forget();
    }

    /// <summary>Selects the view of the copied monster, and drops all others.</summary>
    public void UpdateCopiedMonsterView()
    {
        if (battleView == null)
            return;
        var key = GetKey(copiedMonsterSkin);
        var isAnotherMonster = !IsSelected(copiedMonsterSkin);
        // A view that is still loading is found as null; LoadView selects it when it is ready.
        if (!_copiedMonsterViewsBuffer.TryGetValue(key, out var view))
            Log.Error("Copycat is trying to activate a monsterView that has not been crated on monster spawn");
        Select(view);
        if (isAnotherMonster)
            DestroyViews(key);
    }

    public override void Serialize(PacketWriter writer) => Held.Serialize(writer);

    public override void Deserialize(PacketReader reader)
    {
        // The view is buffered before the copy is made, because Prepare looks for it there. A copy
        // of no skill leaves the slot unchanged.
        Queued = SkillCopy.Deserialize(reader);
        BufferQueuedView();
        ApplyQueuedSkill();
    }

    public override void DeserializeProgress(PacketReader reader)
    {
        base.DeserializeProgress(reader);
        BufferQueuedView();
    }

    protected override void OnEnemyFound(MonsterController enemy) => BufferMonsterView(GetSkinOf(enemy.Data));

    protected override void Prepare(SkillControllerBase controller, SkillCopy copy)
    {
        base.Prepare(controller, copy);
        // A cost of 4 becomes 3, and 0 stays 0.
        SetPrice(controller, Math.Max(0, copy.MpCost - Discount), copy.CastTime);
        UpdateCopiedMonsterView();
    }

    private static string GetKey(MonsterSkinData skin) => skin.skinId + skin.monsterRaceId;

    private void OnIdle()
    {
        // Returns with wasCastingThisSkill still set, so that an idle after the charge can clear
        // the slot.
        if (IsChargingBeam)
        {
            directedSkillController.skillCanBeUsedMethod = new SkillCanBeUsed_PreventAlways();
            return;
        }
        // Applying does not clear the queue, so a copy not yet cast is made afresh at each such
        // idle.
        if (QueuedCopiedSkillDef != null)
            ApplyQueuedSkill();
        else if (wasCastingThisSkill)
            RestoreEmptySkill();
        wasCastingThisSkill = false;
    }

    private void OnEnemyCast(MonsterController caster, SkillControllerBase skill)
    {
        if (SkillCopy.FindDef(skill.SkillID) is not { } def)
            return;
        QueuedCopiedSkillDef = def;
        QueuedCopiedMonsterSkin = GetSkinOf(caster.Data);
        // These are the opponent's figures at this moment; a missing attribute counts as level 0.
        QueuedSkillMpCost = skill.ModifiableMpCost;
        QueuedSkillCastTime = skill.ModifiableCastTime;
        QueuedCopiedSkillAttLevel = caster.ModifiableAttributes.GetValueOrDefault(def.attribute)?.GetTotalValue() ?? 0;
        QueuedMovementparams = caster.GetMonsterMovementParams() ?? new();
        // A copy that came late may have dropped the view that was made when this monster spawned.
        BufferQueuedView();
        // While this monster is busy the queue waits for OnIdle, and a newer opponent cast
        // overwrites it.
        if (mMonster.ConfirmedStateTag != StateTags.IDLE)
            return;
        if (IsChargingBeam)
            AnnounceQueuedSkill();
        else
            ApplyQueuedSkill();
    }

    private void ApplyQueuedSkill() =>
        UpdateCopiedSkill(QueuedCopiedSkillDef, QueuedCopiedMonsterSkin, QueuedSkillMpCost, QueuedSkillCastTime, QueuedCopiedSkillAttLevel);

    private void BufferQueuedView()
    {
        if (!string.IsNullOrEmpty(QueuedCopiedMonsterSkin.monsterRaceId))
            BufferMonsterView(QueuedCopiedMonsterSkin);
    }

    private async Task LoadView(MonsterSkinData skin)
    {
        var key = GetKey(skin);
        // The check fails once DestroyViews has removed the entry, which marks a view dropped
        // while it was loading.
        if (await CreateView(skin, () => _copiedMonsterViewsBuffer.TryGetValue(key, out var loaded) && loaded == null) is not { } view)
            return;
        _copiedMonsterViewsBuffer[key] = view;
        if (IsSelected(skin))
            Select(view);
    }

    private void DestroyViews(string? keptKey)
    {
        // Goes over a copy, as the loop removes entries. A null key keeps none.
        foreach (var (key, view) in _copiedMonsterViewsBuffer.Where(entry => entry.Key != keptKey).ToArray())
        {
            DestroyView(view);
            _copiedMonsterViewsBuffer.Remove(key);
        }
    }
}
