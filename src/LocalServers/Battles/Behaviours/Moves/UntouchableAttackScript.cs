using System.Collections;

namespace MonsterFive.LocalServers;

/// <summary>Protects the monster from the end of its cast to the end of its attack.</summary>
internal sealed class UntouchableAttackScript : BuffedUseScript<UntouchableAttack>
{
    protected override IEnumerable Approach()
    {
        BeginBuff();
        return base.Approach();
    }
}
