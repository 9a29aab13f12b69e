/*
 * Deals the orb's damage first, then tries to interrupt an enemy whose state is still CAST.
 */
namespace MonsterFive.LocalServers;

/// <summary>Its hit also interrupts a cast.</summary>
internal sealed class ElectricOrbScript : DamagingOrbScript<ElectricOrbBuff>
{
    protected override void Strike(Fighter enemy)
    {
        base.Strike(enemy);
        if (enemy.Monster.CurrentStateTag == StateTags.CAST)
            enemy.TryInterrupt(Buff);
    }
}
