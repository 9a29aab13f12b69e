using System.Numerics;

namespace MonsterFive.LocalServers;

/// <summary>Plants beside the bearer's home, and heals whoever stands there when the time is up.</summary>
internal sealed class MochiSeedScript : BuffScript<MochiSeedBuff>
{
    private const float DistanceFromHome = 2;

    /// <summary>By the levels of the planter, who may have left by then.</summary>
    private int _heal;

    public override bool IsRestartable => false;

    public override void OnAdded()
    {
        _heal = GetOwnerValue("totalHeal");
        Buff.SendToClients(new SeedNetMessage { plantedPosition = new Vector3(DistanceFromHome, 0, Monster.InitialPosition.Z) });
    }

    protected override void OnEnd()
    {
        if (Buff.HasExpired)
            Fighter.Heal(_heal, Buff);
    }
}
