/*
 * Tries the slots in order and uses the lowest that can be used now.
 */
using MonsterFive.LocalServers;

namespace MonsterFive.Workshop;

/// <summary>Uses whatever lights up first.</summary>
internal sealed class Masher(Fighter fighter) : Strategy(fighter)
{
    protected override bool TryAct()
    {
        for (var slot = 0; slot < MonsterData.SkillSlots; slot++)
        {
            if (TryUse(slot))
                return true;
        }
        // No new rest starts after false, so the next idle step tries again.
        return false;
    }
}
