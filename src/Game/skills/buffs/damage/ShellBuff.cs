namespace MonsterFive;

/// <summary>Its monster takes a share of all damage, and can use no skill.</summary>
public abstract class ShellBuff(float share) : BuffControllerBase
{
    public override void ModifyReceivedDamage(IBattleEffector effectorController, IScaledDef skillData, ref float damage)
    {
        if (!PiercesShields(skillData))
            damage *= share;
    }

    public override bool CanUseSkill(int skillIndex, int targetIndex) => false;
}

public sealed class Shell() : ShellBuff(Share)
{
    /// <summary>What it lets through of a blow.</summary>
    public const float Share = 0.5f;
}

public sealed class HardShell() : ShellBuff(0.25f);
