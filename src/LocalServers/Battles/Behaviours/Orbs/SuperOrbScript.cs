namespace MonsterFive.LocalServers;

/// <summary>Reverses the orb's direction when it comes down on the enemy or on the floor.</summary>
internal sealed class SuperOrbScript : DamagingOrbScript<SuperOrbBuff>
{
    /// <summary>The clients hear of it after this step's move, or they would be a step behind.</summary>
    private bool _hasBounced;

    private bool IsFalling => Projectile.Direction.Y < 0;

    public override void OnUpdate(float dt)
    {
        base.OnUpdate(dt);
        if (IsFalling && Projectile.Position.Y <= Projectile.Entity!.GetHeight() / 2)
            Bounce();
        if (_hasBounced)
            SendCourse();
        _hasBounced = false;
    }

    /// <summary>The record does not say which way it goes.</summary>
    public override void OnClientJoined() => SendCourse();

    protected override void OnEnemyMet(Fighter enemy)
    {
        if (!IsFalling)
            return;
        Bounce();
        base.OnEnemyMet(enemy);
    }

    private void Bounce()
    {
        Buff.ChangeDirection();
        Buff.UpdateProjectilePositionAndDirection(0);
        _hasBounced = true;
    }

    private void SendCourse() => Buff.SendToClients(
        new BounceMessage { clockwise = Buff.Clockwise, angle = Buff.CurrentAngle, bouncePosition = Projectile.Position });
}
