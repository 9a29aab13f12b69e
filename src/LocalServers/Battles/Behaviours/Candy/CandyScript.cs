namespace MonsterFive.LocalServers;

/// <summary>Base of the sweets, which act when they have melted but not when they are ended otherwise.</summary>
internal abstract class CandyScript<T> : BuffScript<T> where T : CandyBuff
{
    protected abstract void Melt();

    protected override void OnEnd()
    {
        if (Buff.HasMelted)
            Melt();
    }
}
