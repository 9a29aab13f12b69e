using MonsterFive.LocalServers;

namespace MonsterFive.Workshop;

/// <summary>Always uses what does the most damage for its energy, and saves up for the turbo once that is ready.</summary>
internal class BestAttack(Fighter fighter) : Strategy(fighter)
{
    protected override bool TryAct() => FindBestAttack() is { } slot && TryUse(slot);

    protected int? FindBestAttack()
    {
        if (IsUsable(MonsterData.TurboSlot))
            return MonsterData.TurboSlot;
        int? best = null;
        var bestValue = 0f;
        for (var slot = 0; slot < MonsterData.TurboSlot; slot++)
        {
            var value = IsUsable(slot) ? GetDamage(slot) / Math.Max(1, Monster.Skills[slot].ModifiableMpCost) : 0;
            if (value > bestValue)
                (best, bestValue) = (slot, value);
        }
        return best;
    }

    /// <summary>What the skill's text promises: its own damage and that of its debuff.</summary>
    protected float GetDamage(int slot)
    {
        var skill = Monster.Skills[slot].SkillDef!;
        var buff = BuffControllerBase.FindDef(skill.buffName);
        return skill.GetScaledCustomDataFloat("damage", Monster.ModifiableAttributes)
            + (buff?.GetScaledCustomDataFloat("damage", Monster.ModifiableAttributes) ?? 0);
    }
}
