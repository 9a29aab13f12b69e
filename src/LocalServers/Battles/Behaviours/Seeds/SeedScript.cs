using System.Numerics;

namespace MonsterFive.LocalServers;

/// <summary>Plants beside the bearer's home, and does its work when the time is up.</summary>
internal abstract class SeedScript<T> : BuffScript<T> where T : BuffControllerBase
{
    public override bool IsRestartable => false;

    /// <summary>From the home of team 0.</summary>
    protected abstract Vector3 Offset { get; }

    protected Vector3 PlantedPosition => Monster.InitialPosition with { Y = 0 } + (Monster.TeamNumber == 0 ? Offset : -Offset);

    public override void OnAdded() => SendPosition();

    public override void OnClientJoined() => SendPosition();

    protected abstract void OnRipe();

    protected override void OnEnd()
    {
        if (Buff.HasExpired)
            OnRipe();
    }

    private void SendPosition() => Buff.SendToClients(new SeedNetMessage { plantedPosition = PlantedPosition });
}
