namespace MonsterFive.LocalServers;

/// <summary>Heals at every step, and in the end takes its price for each of them.</summary>
internal sealed class BlackCandyScript : CandyScript<BlackCandyPrimary>
{
    private int _steps;

    public override void OnStep()
    {
        if (IsSurplusStep)
            return;
        _steps++;
        Fighter.Heal((int)Buff.healPerStep, Buff);
    }

    protected override void Melt() => Fighter.PayHealth((int)(_steps * Buff.damagePerStep), Buff);
}
