namespace MonsterFive.LocalServers;

/// <summary>Hurts the bearer when its time is up, and more for each orb that circles the giver then.</summary>
internal sealed class PlanetScript : BuffScript<PlanetBuff>
{
    /// <summary>By the levels and buffs of the giver as it was used: by the end another monster may stand there.</summary>
    private int _damage;
    private int _damagePerOrb;

    public override bool IsRestartable => false;

    public override void OnAdded()
    {
        _damage = GetDamage("damage");
        _damagePerOrb = GetDamage("damagePerOrb");
    }

    protected override void OnEnd()
    {
        if (!Buff.HasExpired || !TryReach(Fighter))
            return;
        var damage = _damage + _damagePerOrb * Owner.Monster.BuffDebuffs.Count(buff => buff is BaseOrbBuff);
        Fighter.Hurt(Buff.CalculateDamageAfterTargetModifiers(Monster, damage), Buff);
    }

    private int GetDamage(string key) => Buff.CalculateDamageAfterCasterModifiers(Buff.mOwnerMonster, GetOwnerValue(key));
}
