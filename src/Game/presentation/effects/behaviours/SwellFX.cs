namespace MonsterFive;

/// <summary>Lets the bearer of a buff grow by a share of its size, and by as much again with each refresh.</summary>
public sealed class SwellFX : BaseFX
{
    private const float GrowthPerStep = 0.14f;
    private const int MaxSteps = 3;
    private const float GrowthPerSecond = 0.6f;

    private int _steps;
    private float _growth;

    internal override bool LastsThroughFall => true;

    protected override void CustomStart()
    {
        _steps = 1;
        _growth = 0;
    }

    protected override void CustomRestart() => _steps = Math.Min(_steps + 1, MaxSteps);

    protected override void CustomUpdate(float dt)
    {
        _growth = Math.Min(_growth + GrowthPerSecond * dt, GrowthPerStep * _steps);
        CasterMonsterView?.ScaleAbsolute(1 + _growth);
    }

    protected override void CustomStop() => CasterMonsterView?.ResetScale();
}
