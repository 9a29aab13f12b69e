using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Makes a monster play animations, named like the states of <see cref="MonsterMotion"/>. An empty name plays none.</summary>
public class PlayAnimationFX : BaseFX
{
    public string onStartAnimation = "";

    /// <summary>Always plays on the caster.</summary>
    public string onEndAnimation = "";
    public string onEnterCastAnimation = "";
    public string onEnterIdleAnimation = "";
    public AnimationTarget animationTarget;

    /// <summary>CAST, MOVE or ATTACK: the animation is as much faster as the caster's buffs make that state.</summary>
    public StateTags matchSpeedWithState;

    private float _originalSpeedMultiplier = 1;
    private float _speedMultiplier = 1;
    private float _prevMonsterTimeScale = 1;

    public enum AnimationTarget
    {
        CASTER,
        ENEMY,
    }

    protected override void CustomStart()
    {
        if (onStartAnimation.Length == 0 || CasterMonsterView is not { } view)
            return;
        _originalSpeedMultiplier = view.GetAnimationSpeed();
        _prevMonsterTimeScale = 1;
        _speedMultiplier = matchSpeedWithState switch
        {
            StateTags.CAST => mCasterMonsterController!.GetCastSpeedMofifier(),
            StateTags.MOVE => mCasterMonsterController!.GetMoveSpeedMofifier(),
            StateTags.ATTACK => mCasterMonsterController!.GetAttackSpeedMofifier(),
            _ => 1,
        };
        PlayAtEndOfFrame(onStartAnimation).Forget();
        view.SetAnimationSpeed(_speedMultiplier);
    }

    protected override void CustomUpdate(float dt)
    {
        var timeScale = mCasterMonsterController!.TimeScale;
        if (!BoundToMonsterTimeScale || timeScale == _prevMonsterTimeScale)
            return;
        CasterMonsterView?.SetAnimationSpeed(_speedMultiplier * timeScale);
        _prevMonsterTimeScale = timeScale;
    }

    protected override void CustomMonsterStateChanged(StateTags newState)
    {
        if (newState is StateTags.IDLE or StateTags.CAST)
            PlayAtEndOfFrame(newState == StateTags.IDLE ? onEnterIdleAnimation : onEnterCastAnimation).Forget();
    }

    protected override void CustomStop()
    {
        if (CasterMonsterView is not { } view)
            return;
        if (onEndAnimation.Length > 0)
            mBattleView!.PlayMonsterAnimation(view, onEndAnimation);
        // Another effect may have set the speed meanwhile, such as sleep.
        if (onStartAnimation.Length > 0 && view.GetAnimationSpeed() == _speedMultiplier * _prevMonsterTimeScale)
            view.SetAnimationSpeed(_originalSpeedMultiplier);
    }

    /// <summary>Any earlier, and a change of state in the same frame would override the animation.</summary>
    private async Task PlayAtEndOfFrame(string animation)
    {
        if (animation.Length == 0)
            return;
        await Wait.ForEndOfFrame();
        if (!ShouldBeDestroyed && (animationTarget == AnimationTarget.CASTER ? CasterMonsterView : TargetMonsterView) is { } view)
            mBattleView!.PlayMonsterAnimation(view, animation);
    }
}
