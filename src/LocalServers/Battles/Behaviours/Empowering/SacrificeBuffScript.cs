namespace MonsterFive.LocalServers;

/// <summary>Gives the buff its level, and ends it with the first attack that it has strengthened.</summary>
internal sealed class SacrificeBuffScript : BuffScript<SacrificeBuff>
{
    public override void OnCreate() => Buff.BuffLevel = 1;

    public override void OnSkillExecuted(SkillScript use, bool success)
    {
        if (use.Def.DoesDamage && SacrificeBuff.Strengthens(use.Def))
            Buff.Stop();
    }
}
