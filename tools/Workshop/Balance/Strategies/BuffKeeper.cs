using MonsterFive.LocalServers;

namespace MonsterFive.Workshop;

/// <summary>Never lets one buff or debuff end, and attacks with the energy that is left.</summary>
/// <param name="skill">Gives the buff.</param>
internal sealed class BuffKeeper(Fighter fighter, SkillDef skill) : BestAttack(fighter)
{
    protected override bool TryAct() =>
        !IsAtWork(skill) && FindSlot(candidate => candidate.SkillDef == skill) is { } slot ? TryUse(slot) : base.TryAct();
}
