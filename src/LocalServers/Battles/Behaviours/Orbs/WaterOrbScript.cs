namespace MonsterFive.LocalServers;

/// <summary>Heals at each step. When it explodes, it gives the rest at once; popped by a shot, it loses that.</summary>
internal sealed class WaterOrbScript : OrbScript<WaterOrbBuff>
{
    private int _stepsDone;

    public override void OnStep() => HealFor(steps: 1);

    protected override void OnExploded() => HealFor(Buff.numberOfSteps - _stepsDone);

    private void HealFor(int steps)
    {
        if (_stepsDone >= Buff.numberOfSteps)
            return;
        _stepsDone += steps;
        Fighter.Heal(steps * Buff.healPerStep + (_stepsDone == Buff.numberOfSteps ? Buff.remainder : 0), Buff);
    }
}
