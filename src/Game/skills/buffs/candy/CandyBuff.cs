namespace MonsterFive;

/// <summary>A sweet that does something as it melts: when its time is up, or at once when it is given again.</summary>
public abstract class CandyBuff : StatBuff
{
    /// <summary>False for one that was ended otherwise, as by a change of monster.</summary>
    public bool HasMelted { get; private set; }

    public override void OnExpired() => HasMelted = true;

    public override void OnRefresh()
    {
        OnExpired();
        Stop();
    }
}

/// <summary>The server cures its monster as it melts.</summary>
public sealed class ChillCandy : CandyBuff;
