/*
 * Runs from CandyScript's OnEnd once melted, and spares debuffs that are not removableWithSkill.
 */
namespace MonsterFive.LocalServers;

/// <summary>Ends all debuffs, and heals.</summary>
internal sealed class ChillCandyScript : CandyScript<ChillCandy>
{
    protected override void Melt()
    {
        // FindAll returns a new list, so Stop may change BuffDebuffs during the loop.
        foreach (var buff in Monster.BuffDebuffs.FindAll(buff => buff.Def is { isDebuff: true, removableWithSkill: true }))
            buff.Stop();
        Fighter.Heal(GetOwnerValue("totalHeal"), Buff);
    }
}
