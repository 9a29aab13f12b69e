/*
 * Heals the caster by healAmount, its fraction dropped, after the usual effect and only when
 * switching off.
 */
namespace MonsterFive.LocalServers;

/// <summary>Calming down heals.</summary>
internal sealed class FuryScript : ToggleScript<Fury>
{
    protected override void Affect(Fighter target)
    {
        base.Affect(target);
        if (IsSwitchingOff)
            Fighter.Heal((int)Skill.healAmount, Skill);
    }
}
