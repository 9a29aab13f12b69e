namespace MonsterFive.LocalServers;

/// <summary>Does what a sweet does as it melts.</summary>
internal abstract class CandyScript<T> : BuffScript<T> where T : CandyBuff
{
    protected abstract void Melt();

    protected override void OnEnd()
    {
        if (Buff.HasMelted)
            Melt();
    }
}
