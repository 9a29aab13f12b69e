using MonsterFive.LocalServers;

namespace MonsterFive.Workshop;

/// <summary>Always uses what does the most damage for its energy, and saves up for the turbo once that is ready.</summary>
internal class BestAttack(Fighter fighter) : Strategy(fighter)
{
    protected override bool TryAct() =>
        !IsKeptWaiting && (IsUsable(MonsterData.TurboSlot) ? MonsterData.TurboSlot : FindBest()) is { } slot && TryUse(slot);

    protected int? FindBest()
    {
        int? best = null;
        var highest = 0f;
        for (var slot = 0; slot < MonsterData.SkillSlots; slot++)
        {
            var worth = IsUsable(slot) ? GetWorth(Monster.Skills[slot]) : 0;
            if (worth <= highest)
                continue;
            best = slot;
            highest = worth;
        }
        return best;
    }

    protected virtual float GetWorth(SkillControllerBase skill) => SkillWorth.GetDamagePerEnergy(skill);
}
