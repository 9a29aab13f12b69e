namespace MonsterFive.LocalServers;

/// <summary>Starts an orb's projectile, keeps it on its circle, and reports what it meets while its bearer stands.</summary>
internal abstract class OrbScript<T> : BuffScript<T> where T : BaseOrbBuff
{
    public override bool IsRestartable => false;

    protected Projectile Projectile => Buff.OrbProjectile!;

    private bool IsActive => Fighter.IsStanding && !Buff.ShouldBeDestroyed;

    public override void OnCreate()
    {
        var neighbours = Monster.BuffDebuffs.OfType<BaseOrbBuff>().Where(orb => orb.OrbitRadius == Buff.OrbitRadius).ToList();
        Shoot(Fighter.Enemy, projectile => Buff.Attach(projectile, Buff.FindSpawnAngle(neighbours)));
    }

    public override void OnUpdate(float dt) => Buff.UpdateProjectilePositionAndDirection(dt);

    public override void OnShotHit(Shot shot, Fighter target)
    {
        if (!IsActive || !Buff.EntityIsEnemy(target.Body))
            return;
        Buff.OnOrbCollisionBase(shot.Entity, target.Body, shot.Entity.Position);
        OnEnemyMet(target);
        if (Buff.ExplodesOnEnemyCollision)
            Burst();
    }

    public override void OnShotsMet(Shot shot, Shot other)
    {
        if (!IsActive || other is not ProjectileShot { Projectile: var projectile } || Buff.ShouldAvoidCollision(projectile))
            return;
        Buff.OnOrbCollisionBase(shot.Entity, other.Entity, shot.Entity.Position);
        OnProjectileMet(projectile);
    }

    protected virtual void OnEnemyMet(Fighter enemy) { }

    /// <summary>One of a kind that the row reacts to.</summary>
    protected virtual void OnProjectileMet(Projectile other) => Burst();

    /// <summary>A flame ocean has made it explode. The clients show that by themselves.</summary>
    protected virtual void OnExploded() { }

    protected override void OnEnd()
    {
        if (Buff.isDestroyed)
            return;
        if (Buff.HasExploded)
            OnExploded();
        else
            ShowDisappearance();
    }

    /// <summary>Ends the orb with its impact effect.</summary>
    protected void Burst()
    {
        ShowImpact();
        Buff.isDestroyed = true;
        Buff.Stop();
    }

    protected void ShowImpact() => Buff.SendToClients(new PlayImpactMessage());

    protected void ShowDisappearance() => Buff.SendToClients(new PlayCustomEventMessage { eventName = BaseOrbBuff.DisappearEvent });
}

/// <summary>An orb that carries nothing.</summary>
internal sealed class PlainOrbScript : OrbScript<BaseOrbBuff>;
