/*
 * Shows a herd around a stampeding monster and switches between herd and monster as the skill
 * changes state. OnPrefabSpawned finds the skill and subscribes to its hits, CustomUpdate compares
 * the skill's state with the last one handled, and CustomStop undoes both the hiding and the
 * subscription.
 */
using System.Numerics;
using MonsterFive.Engine;
using static MonsterFive.StampedeSkill;

namespace MonsterFive;

/// <summary>The herd that runs with a stampeding monster. It also hides the monster while the waves run.</summary>
public class StampedeVisuals : SpawnSimplePrefabFX
{
    /// <summary>Seconds.</summary>
    private const float ImpactTime = 2;

    /// <summary>
    /// While it is unset, hits show no impact.
    /// </summary>
    public AssetReference impactPrefabRef = new(null);

    private StampedeSkill? _skillController;
    /// <summary>
    /// The last state that was applied to the sprites, so that they are switched on a change and
    /// not in each frame.
    /// </summary>
    private StampedeStates _prevState;
    private List<SpriteRenderer> _furros = [];

    public void SkillController_OnHitTarget() => PlayImpactEffect();

    /// <summary>Shows an impact where the caster is.</summary>
    public void PlayImpactEffect()
    {
        if (!impactPrefabRef.IsSet || mFxController?.GetPooledPrefab(impactPrefabRef, autoEnable: false) is not { } impact)
            return;
        // The pooled object is still inactive here, so its place and time are set before it
        // appears. A reused one may already have its timer.
        impact.Position = mCasterMonsterController!.GetEntityPosition();
        impact.Rotation = Quaternion.Identity;
        var timer = impact.Get<SelfDisable>() ?? impact.Add<SelfDisable>();
        timer.timeOut = ImpactTime;
        impact.Active = true;
    }

    protected override void OnPrefabSpawned()
    {
        // The current skill may be another one; then the last StampedeSkill of the monster serves.
        // With none, the herd simply stays visible.
        _skillController = mCasterMonsterController!.CurrentSkill as StampedeSkill
            ?? mCasterMonsterController.Skills.OfType<StampedeSkill>().LastOrDefault();
        _skillController?.OnHitTarget += SkillController_OnHitTarget;
        _prevState = StampedeStates.IDLE;
        _furros = mInstancedGO!.GetAllInChildren<SpriteRenderer>(includeInactive: true);
        ShowHerd(true);
    }

    protected override void CustomUpdate(float dt)
    {
        // Without a view the change is not recorded, so it is tried again in the next frame.
        if (_skillController?.CurStampedeState is not { } state || state == _prevState || CasterMonsterView is not { } view)
            return;
        _prevState = state;
        ShowHerd(state == StampedeStates.RAMING);
        if (state is StampedeStates.SHOOTING or StampedeStates.WAITING_SHOT)
            view.HideSprite();
        else
            view.ShowSprite();
    }

    protected override void CustomMonsterStateChanged(StateTags newState)
    {
        if (newState != StateTags.MOVE)
            OnStop();
    }

    protected override void CustomStop()
    {
        CasterMonsterView?.ShowSprite();
        // Must come before the field is cleared, or the skill would keep calling this effect.
        _skillController?.OnHitTarget -= SkillController_OnHitTarget;
        _skillController = null;
        base.CustomStop();
    }

    private void ShowHerd(bool isShown)
    {
        foreach (var sprite in _furros)
            sprite.Enabled = isShown;
    }
}
