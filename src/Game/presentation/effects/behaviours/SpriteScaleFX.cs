/*
 * Counts steps from 1, one more per restart, and hands the view scaleFactor times the step.
 */
namespace MonsterFive;

/// <summary>Scales the caster, and by as much again with each refresh of its buff.</summary>
public class SpriteScaleFX : BaseFX
{
    private const int MaxScaleStep = 7;

    public float scaleFactor;

    private int _scaleStep;

    internal override bool LastsThroughFall => true;

    protected override void CustomStart() => ShowStep(1);

    protected override void CustomRestart()
    {
        // From step 7 on a restart changes nothing; a factor of 0.2 thus ends at 1.4.
        if (_scaleStep < MaxScaleStep)
            ShowStep(_scaleStep + 1);
    }

    /// <summary>
    /// A new view gets the step already reached.
    /// </summary>
    protected override void CustomViewReplaced() => ShowStep(_scaleStep);

    protected override void CustomStop() => CasterMonsterView?.ResetScale();

    private void ShowStep(int step)
    {
        _scaleStep = step;
        CasterMonsterView?.ScaleAbsolute(scaleFactor * step);
    }
}
