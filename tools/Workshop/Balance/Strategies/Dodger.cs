/*
 * Puts a dodge ahead of the attacks inherited from BestAttack.
 */
using MonsterFive.LocalServers;

namespace MonsterFive.Workshop;

/// <summary>Dodges every cast, and attacks when there is none.</summary>
internal sealed class Dodger(Fighter fighter) : BestAttack(fighter)
{
    protected override bool TryAct()
    {
        var isThreatened = Enemy.CurrentStateTag == StateTags.CAST && Enemy.TimeInCurrentState >= ReactionTime;
        // A dodge short of energy is still chosen; TryUse then fails, and no attack replaces it.
        return isThreatened && FindSlot(skill => skill.SkillDef!.HasAITag("dodge")) is { } dodge ? TryUse(dodge) : base.TryAct();
    }
}
