namespace MonsterFive;

/// <summary>
/// Spreads a total over its steps. The server counts them and carries them out; clients hear of them and of what they did.
/// </summary>
public abstract class PeriodicBuff : BuffControllerBase
{
    private int _steps;
    private int _stepsDone;
    private int _perStep;
    private int _remainder;

    /// <summary>Whether the steps heal the bearer; otherwise they hurt.</summary>
    public abstract bool Heals { get; }

    /// <summary>Hit points of the latest step. The last one brings what was left over, and any beyond it nothing.</summary>
    public int StepAmount => (_steps - _stepsDone) switch
    {
        > 0 => _perStep,
        0 => _perStep + _remainder,
        _ => 0,
    };

    protected abstract float Total { get; }

    public override void OnCreate() => Split();

    public override void OnRefresh() => Split();

    public override void OnSequentialEffect() => _stepsDone++;

    /// <summary>What the latest step takes from the bearer. Its own strength does not count, only that of who gave the buff.</summary>
    public int CalculateStepDamage() =>
        CalculateDamageAfterTargetModifiers(mMonster, CalculateDamageAfterCasterModifiers(mOwnerMonster, StepAmount));

    private void Split()
    {
        var total = Total;
        _steps = Def.timeStepInSecs > 0 ? Math.Max(1, (int)(TotalLifetime / Def.timeStepInSecs)) : 1;
        _stepsDone = 0;
        _perStep = (int)total / _steps;
        _remainder = (int)(total % _steps);
    }
}
