using System.Numerics;

namespace MonsterFive.LocalServers;

/// <summary>Bursts when its time is up, or when the enemy or its shot touches it, and hurts each monster that is near.</summary>
internal sealed class EvilOrbScript : OrbScript<EvilOrbBuff>
{
    private int _selfDamage;

    public override void OnAdded() => _selfDamage = GetOwnerValue("selfDamage");

    protected override void OnEnd()
    {
        if (Buff.HasExpired && !Buff.isDestroyed)
            Burst();
        if (Buff.isDestroyed)
            TryToInflictDamages();
        else
            ShowDisappearance();
    }

    private void TryToInflictDamages()
    {
        TryToInflictDamageToCaster();
        TryToInflictDamageToTarget();
    }

    private void TryToInflictDamageToCaster()
    {
        if (Vector3.Distance(Projectile.Position, Fighter.Body.Position) <= EvilOrbBuff.maxDistanceToHurtCaster)
            Fighter.PayHealth(_selfDamage, Buff);
    }

    private void TryToInflictDamageToTarget()
    {
        var enemy = Fighter.Enemy;
        if (TryReach(enemy))
            enemy.Hurt(Buff.CalculateDamageAfterTargetModifiers(enemy.Monster, Buff.DamageAfterCasterModifiers), Buff);
    }
}
