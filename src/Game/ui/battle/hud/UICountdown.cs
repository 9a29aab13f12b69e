using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Three, two, one. The battle's own clock drives the animation, so it ends when the fight begins.</summary>
public sealed partial class UICountdown : UIComponent
{
    private Timeline _animator;
    private Battle? _battle;

    /// <summary>The animation's end changes nothing: the server begins the fight.</summary>
    public void OnAnimationFinished() { }

    protected override void OnStep()
    {
        _battle ??= Scenes.Find<Battle>();
        if (_battle is { CurrentState: Battle.States.COUNTDOWN } && float.IsFinite(_battle.TimeInCurrentState))
            _animator.Time = _battle.TimeInCurrentState / Battle.TIME_IN_COUNTDOWN * _animator.Duration;
    }
}
