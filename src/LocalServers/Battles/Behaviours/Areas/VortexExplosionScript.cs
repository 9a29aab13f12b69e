/*
 * Carries the damage that VortexScript hands over as CreationParam to the enemy by projectile.
 */
namespace MonsterFive.LocalServers;

/// <summary>Fires one shot and ends with it.</summary>
internal sealed class VortexExplosionScript : BuffScript<VortexExplosionBuff>
{
    private Shot _shot = null!;

    public override bool IsRestartable => false;

    public override void OnAdded() => _shot = Shoot(Fighter.Enemy);

    public override void OnUpdate(float dt)
    {
        // Ending the script ends its shots too, so the buff waits for this one.
        if (_shot.IsOver)
            Buff.Stop();
    }

    public override void OnShotHit(Shot shot, Fighter target) => Damage(target, Buff.CreationParam);
}
