namespace MonsterFive;

/// <summary>Stops shots, and stuns an enemy that runs into it.</summary>
public sealed class RockOrbBuff : BaseOrbBuff
{
    /// <summary>The stun; null when the game's data has none.</summary>
    public BuffDef? electrifyBuffdef { get; private set; }

    public override void OnCreate()
    {
        base.OnCreate();
        electrifyBuffdef = FindDef("ElectrifyStunHidden");
    }

    protected override void OnExplode()
    {
        PlayCustomEvent(DisappearEvent);
        Stop();
    }
}
