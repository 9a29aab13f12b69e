namespace MonsterFive;

/// <summary>Ready once its monster has been on the field for a while.</summary>
public sealed class BattleTimeStyle : StyleController
{
    /// <summary>Seconds.</summary>
    private readonly float _timeToTrigger = GameConfig.PATIENT_STYLE_TIMER;

    private float Time => Statistics?.timeInCurrentBattle ?? 0;

    public override float GetProgress() => IsActivated || Time >= _timeToTrigger ? 1 : Time / _timeToTrigger;

    protected override void OnUpdate(float dt, float dtScaled)
    {
        if (Time < _timeToTrigger)
            return;
        ActivateStyle();
        ShouldBeUpdated = false;
    }
}
