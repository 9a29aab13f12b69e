using System.Numerics;

namespace MonsterFive.LocalServers;

/// <summary>Plants beside the bearer's home, and heals whoever stands there when the time is up.</summary>
internal sealed class MochiSeedScript : BuffScript<MochiSeedBuff>
{
    /// <summary>From the home of team 0: to the monster's left, where its player's buttons do not hide it.</summary>
    private static readonly Vector3 Offset = new(-2.4f, 0, 1);

    /// <summary>By the levels of the planter, who may have left by then.</summary>
    private int _heal;

    public override bool IsRestartable => false;

    public override void OnAdded()
    {
        _heal = GetOwnerValue("totalHeal");
        var home = Monster.InitialPosition with { Y = 0 };
        Buff.SendToClients(new SeedNetMessage { plantedPosition = Monster.TeamNumber == 0 ? home + Offset : home - Offset });
    }

    protected override void OnEnd()
    {
        if (Buff.HasExpired)
            Fighter.Heal(_heal, Buff);
    }
}
