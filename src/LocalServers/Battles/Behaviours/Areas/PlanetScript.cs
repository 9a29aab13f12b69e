namespace MonsterFive.LocalServers;

/// <summary>Hurts the bearer when its time is up, and more for each orb that circles the giver then.</summary>
internal sealed class PlanetScript : BuffScript<PlanetBuff>
{
    /// <summary>By the levels of the giver, who may have left by then.</summary>
    private int _damage;
    private int _damagePerOrb;

    public override bool IsRestartable => false;

    public override void OnAdded()
    {
        _damage = GetOwnerValue("damage");
        _damagePerOrb = GetOwnerValue("damagePerOrb");
    }

    protected override void OnEnd()
    {
        if (Buff.HasExpired && TryReach(Fighter))
            Damage(Fighter, _damage + _damagePerOrb * Owner.Monster.BuffDebuffs.Count(buff => buff is BaseOrbBuff));
    }
}
