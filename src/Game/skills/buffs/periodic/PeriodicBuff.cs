namespace MonsterFive;

/// <summary>
/// Spreads a total over its steps. The server counts them and carries them out; clients are told of them and of what they did.
/// </summary>
public abstract class PeriodicBuff : BuffControllerBase
{
    private StepShares _shares;
    private int _stepsDone;

    /// <summary>Whether the steps heal the bearer; otherwise they hurt.</summary>
    public abstract bool Heals { get; }

    /// <summary>Hit points of the latest step. The last one brings what was left over, and any beyond it nothing.</summary>
    public int StepAmount => (_shares.Steps - _stepsDone) switch
    {
        > 0 => _shares.PerStep,
        0 => _shares.PerStep + _shares.Remainder,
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
        _shares = StepShares.Split(Total, this);
        _stepsDone = 0;
    }
}
