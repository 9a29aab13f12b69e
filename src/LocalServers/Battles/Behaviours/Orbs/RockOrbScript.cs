namespace MonsterFive.LocalServers;

/// <summary>Outlasts the weaker shots that break on it. A stronger one smashes it, and so does the enemy that it stuns.</summary>
internal sealed class RockOrbScript : OrbScript<RockOrbBuff>
{
    /// <summary>Only one at a time: several would stop every shot.</summary>
    public override bool IsRestartable => true;

    protected override void OnEnemyMet(Fighter enemy)
    {
        enemy.TryInterrupt(Buff);
        if (Buff.electrifyBuffdef is { } stun)
            enemy.GiveBuff(stun, Buff);
    }

    protected override void OnProjectileMet(Projectile other)
    {
        if (other.mPower > Projectile.mPower)
            Burst();
    }
}
