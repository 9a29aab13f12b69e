namespace MonsterFive;

/// <summary>A total in whole shares, one for each step of a buff.</summary>
/// <param name="Remainder">What the last step adds.</param>
public readonly record struct StepShares(int Steps, int PerStep, int Remainder)
{
    public static StepShares Split(float total, BuffControllerBase buff)
    {
        var stepTime = buff.Def.timeStepInSecs;
        var steps = stepTime > 0 ? Math.Max(1, (int)(buff.TotalLifetime / stepTime)) : 1;
        return new(steps, (int)total / steps, (int)(total % steps));
    }
}
