namespace MonsterFive;

/// <summary>Plays the effects of the monster's skills.</summary>
public partial class FXController
{
    /// <summary>The record of the skill in progress.</summary>
    private SkillFXData? _activeSkillFXData;
    private int _attackEffectorId;

    /// <summary>Plays the named effects of the skill in progress.</summary>
    public void Skill_PlayCustomFX(string customFXName)
    {
        if (_activeSkillFXData is { } record && Monster!.CurrentSkill is { } skill)
            PlayNamed(record.onCustomEventProduced, customFXName, _activeSkillFX, skill.EffectorId);
    }

    /// <summary>Shows the beginning of another skill's cast, or the end of its attack.</summary>
    public void PlaySkillFX(SkillControllerBase skillController, bool responsibleForSelfDestruction, StateTags state)
    {
        if (state is not (StateTags.CAST or StateTags.ATTACK) || FindSkillRecord(skillController.SkillDef?.fxName) is not { } record)
            return;
        foreach (var reference in state == StateTags.CAST ? record.castEnterRefs : record.attackExitRefs)
            ManualInstantiateBaseFX(reference, EffectorType.SKILL, skillController.EffectorId, responsibleForSelfDestruction);
        if (state == StateTags.CAST)
            PlayOneShotSFX_Async(record.castEnterSfxRef);
    }

    /// <summary>Stops every effect, those of buffs too.</summary>
    public void StopActiveSkillFX()
    {
        Stop(_activeSkillFX, _ => true);
        Stop(_activeBuffsFX, _ => true);
    }

    /// <summary>Stops the effects of skills that do not end by themselves.</summary>
    public void StopDependentActiveSkillFX() => Stop(_activeSkillFX, effect => !effect.ResponsibleOfSelfDestruction && !ShapesFall(effect));

    protected override void IDLE_OnEnterState() => _activeSkillFXData = null;

    protected override void CAST_OnEnterState()
    {
        if (TakeCurrentRecord() is not { } record)
            return;
        PlayForSkill(record.castEnterRefs, selfDestroying: true);
        PlayForSkill(record.castUpdateRefs, selfDestroying: false);
        PlayOneShotSFX_Async(record.castEnterSfxRef);
        PlaySFX_Async(record.castUpdateSfxRef, loop: false);
    }

    protected override void CAST_OnExitState()
    {
        StopDependentActiveSkillFX();
        if (_activeSkillFXData is not { } record)
            return;
        PlayForSkill(record.castExitRefs, selfDestroying: true);
        if (record.castUpdateSfxRef.IsSet)
            StopSounds();
    }

    protected override void MOVE_OnEnterState()
    {
        if (_activeSkillFXData is not MeleeSkillFXData record)
            return;
        PlayForSkill(record.moveEnterRefs, selfDestroying: true);
        PlayForSkill(record.moveUpdateRefs, selfDestroying: false);
        PlaySFX_Async(record.moveUpdateSfxRef, loop: false);
    }

    protected override void MOVE_OnExitState()
    {
        StopDependentActiveSkillFX();
        if (_activeSkillFXData is not MeleeSkillFXData record)
            return;
        PlayForSkill(record.moveExitRefs, selfDestroying: true);
        if (record.moveUpdateSfxRef.IsSet)
            StopSounds();
    }

    protected override void ATTACK_OnEnterState()
    {
        // A skill may name another record for its attack than for its cast.
        if (TakeCurrentRecord() is not { } record)
            return;
        _attackEffectorId = Monster!.CurrentSkill!.EffectorId;
        PlayForSkill(record.attackEnterRefs, selfDestroying: true);
        PlayForSkill(record.attackUpdateRefs, selfDestroying: false);
        PlayOneShotSFX_Async(record.attackEnterSfxRef);
    }

    protected override void ATTACK_OnExitState()
    {
        StopDependentActiveSkillFX();
        // By the stored record: the message that ends the attack has already cleared the monster's current skill.
        foreach (var reference in _activeSkillFXData?.attackExitRefs ?? [])
            Play(reference, _activeSkillFX, _attackEffectorId, selfDestroying: true);
    }

    private void OnSkillExecuted(int skillId, bool success, List<MonsterController> targets)
    {
        if (_activeSkillFXData is not { } record)
            return;
        if (success)
            PlayOneShotSFX_Async(record.successExecutionSfxRef);
        PlayForSkill(success ? record.onSuccessfulSkillExecutedRefs : record.onFailedSkillExecutedRefs, selfDestroying: false);
    }

    /// <summary>Both halves of a monster report every event, and so do its copies. Only the half that shows counts.</summary>
    private void OnAnimationEventProduced(IMonsterView? monsterView, string name)
    {
        if (monsterView != null && monsterView == (MonsterView as MonsterView2D_AutoRotation)?.ActiveView)
            Skill_PlayCustomFX(name);
    }

    private SkillFXData? TakeCurrentRecord() =>
        _activeSkillFXData = Monster!.CurrentSkill is { } skill ? FindSkillRecord(skill.GetFxName()) : null;

    private SkillFXData? FindSkillRecord(string? fxName) => _battleView?.SkillFXDataList.Find(record => record.Name == fxName);

    private void PlayForSkill(List<BaseFXReference> references, bool selfDestroying)
    {
        if (Monster!.CurrentSkill is not { } skill)
            return;
        foreach (var reference in references)
            Play(reference, _activeSkillFX, skill.EffectorId, selfDestroying);
    }
}
