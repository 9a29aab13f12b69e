namespace MonsterFive;

/// <summary>Lets the caster hang its head and breathe slowly.</summary>
public sealed class SleepFX : BaseFX
{
    private const float BreathingSpeed = 0.4f;

    protected override void CustomStart() => Show(MonsterMotion.Asleep, BreathingSpeed);

    protected override void CustomViewReplaced() => CustomStart();

    protected override void CustomStop() => Show(MonsterMotion.Awake, speed: 1);

    private void Show(string posture, float speed)
    {
        if (CasterMonsterView is not { } view)
            return;
        // First, as a disguise takes it over with the posture.
        view.SetAnimationSpeed(speed);
        mBattleView!.PlayMonsterAnimation(view, posture);
    }
}
