namespace MonsterFive.LocalServers;

/// <summary>What each step takes from the bearer heals the monster on the giver's side.</summary>
internal sealed class LeechSeedScript : BuffScript<LeechSeed>
{
    public override void OnStep()
    {
        if (Buff.StepAmount > 0 && Damage(Fighter, Buff.StepAmount) is > 0 and var drained)
            Owner.Heal(drained, Buff);
    }
}
