namespace MonsterFive.LocalServers;

/// <summary>Heals the bearer at every step.</summary>
internal sealed class GrazeBuffScript : BuffScript<GrazeBuff>
{
    public override void OnStep()
    {
        if (!IsSurplusStep)
            Fighter.Heal(Buff.TakeStepHeal(), Buff);
    }
}
