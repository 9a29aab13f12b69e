using DamageFlags = MonsterFive.MonsterController.DamageEventData.DamageFlags;

namespace MonsterFive;

/// <summary>Plays the effects of the monster's buffs.</summary>
public partial class FXController
{
    /// <summary>The named effects of a buff's record that show on each monster which the buff hurts.</summary>
    public const string HurtFX = "Hurt";

    /// <summary>The record of every buff that is showing, by its effector id.</summary>
    private readonly Dictionary<int, BuffFXData> _activeBuffsFXData = [];

    /// <summary>Plays the effects of that name of every buff that is showing, not only of the caller's.</summary>
    public void Buff_PlayCustomFX(string customFXName, int effectorID, FX_CustomData? fx_customData)
    {
        foreach (var record in _activeBuffsFXData.Values)
            PlayNamed(record.onCustomEventProduced, customFXName, _activeBuffsFX, effectorID, fx_customData);
    }

    /// <summary>Stops the effects of one buff that do not end by themselves.</summary>
    public void StopDependentActiveBuffFX(int EffectorId) =>
        Stop(_activeBuffsFX, effect => effect.EffectorId == EffectorId && !effect.ResponsibleOfSelfDestruction && !ShapesFall(effect));

    /// <summary>Shows the buffs that came before the monster had a view, as after a rejoin.</summary>
    public void ShowPresentBuffs()
    {
        foreach (var buff in Monster?.BuffDebuffs ?? [])
        {
            if (!_activeBuffsFXData.ContainsKey(buff.EffectorId))
                OnBuffReceived(buff);
        }
    }

    /// <summary>A fallen monster keeps its buffs until the next one comes, but shows only those that go on with that one.</summary>
    protected override void DEAD_OnEnterState() =>
        Stop(_activeBuffsFX, effect => !effect.ResponsibleOfSelfDestruction && !effect.LastsThroughFall && !OutlivesChange(effect));

    protected override void DEAD_OnExitState()
    {
        Stop(_activeSkillFX, effect => effect.LastsThroughFall);
        Stop(_activeBuffsFX, effect => effect.LastsThroughFall && !OutlivesChange(effect));
    }

    private bool ShapesFall(BaseFX effect) => effect.LastsThroughFall && Monster is { CurrentStateTag: StateTags.DEAD };

    private bool OutlivesChange(BaseFX effect) => Monster!.FindBuff(effect.EffectorId) is { Def.removableWithChange: false };

    private void ShowHurt(MonsterController.DamageEventData data)
    {
        if (data.amount <= 0 || !data.HasFlag(DamageFlags.FromBuff | DamageFlags.Damage))
            return;
        if (GameDataManager.Instance.BuffDefs.TryGetValue(data.skillOrBuffId, out var buff) && FindBuffRecord(buff.fxName) is { } record)
            PlayNamed(record.onCustomEventProduced, HurtFX, _activeBuffsFX, effectorId: 0);
    }

    private void OnBuffReceived(BuffControllerBase buff)
    {
        if (_activeBuffsFXData.TryGetValue(buff.EffectorId, out var showing))
        {
            if (buff.Def.stackable)
                PlayForBuff(buff, showing.activeRefreshRefs, selfDestroying: true);
            return;
        }
        if (FindBuffRecord(buff.Def.fxName) is not { } record)
            return;
        _activeBuffsFXData[buff.EffectorId] = record;
        PlayForBuff(buff, record.activeEnterRefs, selfDestroying: true);
        PlayOneShotSFX_Async(record.activeEnterSfxRef);
        PlayForBuff(buff, record.activeUpdateRefs, selfDestroying: false);
    }

    private void OnBuffStep(BuffControllerBase buff)
    {
        if (!_activeBuffsFXData.TryGetValue(buff.EffectorId, out var record))
            return;
        foreach (var effect in FindEffects(buff))
            effect.OnStep();
        PlayForBuff(buff, record.activeStepRefs, selfDestroying: true);
        PlayOneShotSFX_Async(record.activeStepSfxRef);
    }

    private void OnBuffRestarted(BuffControllerBase buff)
    {
        if (!_activeBuffsFXData.TryGetValue(buff.EffectorId, out var record))
            return;
        foreach (var effect in FindEffects(buff))
            effect.OnRestart();
        PlayForBuff(buff, record.activeRefreshRefs, selfDestroying: true);
        PlayOneShotSFX_Async(record.activeRefreshSfxRef);
    }

    private void OnBuffEnded(BuffControllerBase buff)
    {
        if (!_activeBuffsFXData.Remove(buff.EffectorId, out var record))
            return;
        StopDependentActiveBuffFX(buff.EffectorId);
        PlayForBuff(buff, record.activeExitRefs, selfDestroying: true);
        PlayOneShotSFX_Async(record.endedSfxRef);
    }

    private List<BaseFX> FindEffects(BuffControllerBase buff) =>
        _activeBuffsFX.FindAll(effect => !effect.ShouldBeDestroyed && effect.EffectorId == buff.EffectorId);

    /// <summary>Unlike those of skills, the records of buffs are found in any case of letters.</summary>
    private BuffFXData? FindBuffRecord(string? fxName) =>
        _battleView?.BuffFXDataList.Find(record => record.Name.Equals(fxName ?? "", StringComparison.OrdinalIgnoreCase));

    private void PlayForBuff(BuffControllerBase buff, List<BaseFXReference> references, bool selfDestroying)
    {
        foreach (var reference in references)
            Play(reference, _activeBuffsFX, buff.EffectorId, selfDestroying, buff.FX_CustomData);
    }
}
