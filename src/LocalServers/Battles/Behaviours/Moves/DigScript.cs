/*
 * Bears the row's buff while it runs and swaps it for DigJump at the blow.
 */
using System.Collections;

namespace MonsterFive.LocalServers;

/// <summary>Runs underground and leaps out with the blow.</summary>
internal sealed class DigScript : BuffedUseScript<DigSkill>
{
    protected override IEnumerable Approach()
    {
        BeginBuff();
        return base.Approach();
    }

    protected override IEnumerable Deliver()
    {
        // BeginBuff overwrites the one remembered buff, so the old one must end first.
        EndBuff();
        BeginBuff(nameof(DigJump));
        return base.Deliver();
    }
}
