namespace MonsterFive.LocalServers;

/// <summary>A missile, an explosion or an orb. Clients move it by the same rules, so only its start and end are sent.</summary>
internal sealed class ProjectileShot(BattleScript script, Projectile projectile) : Shot(script, projectile.Entity!)
{
    /// <summary>Seconds. One that its script moves has no limit.</summary>
    private const float MaxFlightTime = 4;

    private float _age;

    public Projectile Projectile => projectile;

    public override Fighter Target => Room.GetFighter(Projectile.TargetMonster!);

    public override float Power => Projectile.mPower;

    public override bool CollidesWithMonsters => Flight?.collidesWithMonsters != false;

    public override bool CollidesWithShots => Flight?.collidesWithOtherProjectiles != false;

    private ProjectileMovementParams? Flight => Projectile.BattleEffectData?.ProjectileMovementParams;

    private bool IsMovedByScript => Projectile.MovementType == MovementType.Custom;

    public override void SendStart() => Room.Send(ProjectileMessageCode.Created, Projectile, ProjectileMessage.Serialize);

    public override void Move(float dt)
    {
        if (IsMovedByScript)
            return;
        Projectile.OnUpdate(dt);
        _age += dt;
        if (Projectile.HasMissed() || _age >= MaxFlightTime || HasHit && IsSpent())
            Miss();
    }

    /// <summary>One that its script moves is ended by that script too, and no mirror turns it.</summary>
    public override void Meet(Fighter fighter)
    {
        if (!IsMovedByScript && !fighter.Monster.AcceptsProjectileCollision(Projectile))
            return;
        Projectile.mAffectedEntities.Add(fighter.Body.id);
        Hit(fighter);
        if (!Projectile.continueOnCollision && !IsMovedByScript)
            End();
    }

    protected override void SendEnd()
    {
        Projectile.isAlive = false;
        Room.Battle.DestroyProjectile(Projectile);
        Room.Send(ProjectileMessageCode.Destroyed, Projectile, ProjectileMessage.Serialize);
    }

    /// <summary>Whether one that has gone on after its hit has left the arena, or grown to its full size.</summary>
    private bool IsSpent() => Projectile.MovementType == MovementType.Explosion
        ? _age >= Flight?.flightTime
        : MathF.Abs(Entity.Position.Z) >= BattleEntity.BackWallZ;
}
