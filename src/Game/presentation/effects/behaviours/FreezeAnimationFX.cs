namespace MonsterFive;

/// <summary>Holds the caster in its pose, until the last such effect has stopped.</summary>
public class FreezeAnimationFX : BaseFX
{
    protected override void CustomStart() => CasterMonsterView?.StopAnimation();

    protected override void CustomViewReplaced() => CustomStart();

    protected override void CustomStop()
    {
        if (mFxController?.FindRunning<FreezeAnimationFX>() == null)
            CasterMonsterView?.ResumeAnimation();
    }
}
