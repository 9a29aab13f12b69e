/*
 * Flight and second tap come from ArrowScript; without a critical, the hit is reduced to plain
 * damage.
 */
namespace MonsterFive.LocalServers;

/// <summary>Only a critical arrow interrupts.</summary>
internal sealed class StoppingArrowScript : ArrowScript<StoppingArrow>
{
    protected override void Affect(Fighter target)
    {
        if (Skill.willBeCritical)
            base.Affect(target);
        else
            Damage(target);
    }
}
