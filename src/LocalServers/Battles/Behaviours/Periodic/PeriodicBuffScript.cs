namespace MonsterFive.LocalServers;

/// <summary>Hurts or heals the bearer by each step's share of the total.</summary>
internal sealed class PeriodicBuffScript : BuffScript<PeriodicBuff>
{
    public override void OnStep()
    {
        if (Buff.StepAmount <= 0)
            return;
        if (Buff.Heals)
            Fighter.Heal(Buff.StepAmount, Buff);
        else
            Fighter.Hurt(Buff.CalculateStepDamage(), Buff);
    }
}
