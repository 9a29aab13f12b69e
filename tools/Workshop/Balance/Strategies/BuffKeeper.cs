using MonsterFive.LocalServers;

namespace MonsterFive.Workshop;

/// <summary>Never lets one buff or debuff end, and attacks with the energy that is left.</summary>
/// <param name="skill">Gives the buff.</param>
internal sealed class BuffKeeper(Fighter fighter, SkillDef skill) : BestAttack(fighter)
{
    protected override bool TryAct() =>
        !IsAtWork() && FindSlot(candidate => candidate.SkillDef == skill) is { } slot ? TryUse(slot) : base.TryAct();

    /// <summary>The buff itself, or one that follows it.</summary>
    private bool IsAtWork()
    {
        for (var buff = BuffControllerBase.FindDef(skill.buffName); buff != null; buff = BuffControllerBase.FindDef(buff.buffProducedName))
        {
            if ((buff.isDebuff ? Enemy : Monster).HasBuff(buff.ID))
                return true;
        }
        return false;
    }
}
