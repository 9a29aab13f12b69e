using System.Numerics;

namespace MonsterFive.LocalServers;

/// <summary>Heals whoever bears it when it is ripe.</summary>
internal sealed class MochiSeedScript : SeedScript<MochiSeedBuff>
{
    /// <summary>By the levels of the planter, who may have left by then.</summary>
    private int _heal;

    /// <summary>To the monster's left, where its player's buttons do not hide it.</summary>
    protected override Vector3 Offset => new(-2.4f, 0, 1);

    public override void OnAdded()
    {
        _heal = GetOwnerValue("totalHeal");
        base.OnAdded();
    }

    protected override void OnRipe() => Fighter.Heal(_heal, Buff);
}
