namespace MonsterFive.LocalServers;

/// <summary>The waves of a stampede are shots of its buff, whose row gives their shape and damage.</summary>
internal sealed class StampedeBuffScript : BuffScript<StampedeBuff>
{
    public Shot SendWave(Fighter target) => Shoot(target);

    public override void OnShotHit(Shot shot, Fighter target) =>
        target.Hurt(Buff.CalculateDamageAfterModifiers(target.Monster, customDamage: 0), Buff);
}
