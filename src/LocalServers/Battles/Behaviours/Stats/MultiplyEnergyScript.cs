namespace MonsterFive.LocalServers;

/// <summary>Tells the clients of the energy that the buff has paid out.</summary>
internal sealed class MultiplyEnergyScript : BuffScript<MultiplyEnergy>
{
    protected override void OnEnd()
    {
        if (Buff.HasExpired)
            Monster.ForceReplicateMP();
    }
}
