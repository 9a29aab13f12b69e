using MonsterFive.LocalServers;

namespace MonsterFive.Workshop;

/// <summary>
/// Knows the first two skills, and no turbo: uses the second whenever nothing of it is at work and there is room for energy, and else the
/// first.
/// </summary>
internal sealed class AttackAndHelp(Fighter fighter) : Strategy(fighter)
{
    /// <summary>More would be wasted during the next skill.</summary>
    private const float FullEnergy = 8.5f;

    /// <summary>A skill that heals no more is used for something else, and so without a wound, too.</summary>
    private const int SmallHeal = 10;

    protected override bool TryAct() => !IsKeptWaiting && TryUse(NeedsHelp() ? 1 : 0);

    private bool NeedsHelp()
    {
        var help = Monster.Skills[1];
        return IsUsable(1) && Monster.CurMP < FullEnergy && !IsAtWork(help.SkillDef!)
            && help.CalculateHeal() <= Math.Max(SmallHeal, Monster.maxHP - Monster.CurHP);
    }
}
