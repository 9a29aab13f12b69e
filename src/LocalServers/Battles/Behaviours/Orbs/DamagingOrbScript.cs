/*
 * Contact and explosion both deal their damage through Strike, so a subclass that overrides it
 * changes both.
 */
namespace MonsterFive.LocalServers;

/// <summary>Hurts the enemy whenever it touches it, and once more when it explodes.</summary>
internal abstract class DamagingOrbScript<T> : OrbScript<T> where T : DamagingOrbBuff
{
    protected override void OnEnemyMet(Fighter enemy)
    {
        // An orb that explodes on contact gets its impact from Burst right after this, and would
        // otherwise show it twice.
        if (!Buff.ExplodesOnEnemyCollision)
            ShowImpact();
        Strike(enemy);
    }

    protected override void OnExploded()
    {
        if (TryReach(Fighter.Enemy))
            Strike(Fighter.Enemy);
    }

    protected virtual void Strike(Fighter enemy) =>
        enemy.Hurt(Buff.CalculateDamageAfterTargetModifiers(enemy.Monster, Buff.finalDamage), Buff);
}

internal sealed class FireOrbScript : DamagingOrbScript<FireOrbBuff>;
