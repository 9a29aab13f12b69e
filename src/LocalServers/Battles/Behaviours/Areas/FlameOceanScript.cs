using System.Numerics;

namespace MonsterFive.LocalServers;

/// <summary>Spreads the fire to its level's radius, and keeps that level's burn on an enemy who stands in it.</summary>
internal sealed class FlameOceanScript : BuffScript<FlameOcean>
{
    /// <summary>Units a second.</summary>
    private const float SpreadSpeed = 10;

    public override void OnUpdate(float dt)
    {
        var goal = Buff.GetFullRadius();
        Buff.SetRadius(Math.Clamp(goal, Buff.EffectRadius - SpreadSpeed * dt, Buff.EffectRadius + SpreadSpeed * dt));
        var enemy = Fighter.Enemy;
        var burn = IsInFire(enemy) ? Buff.GetDebuffForLevel(Buff.BuffLevel) : null;
        if (burn != null && enemy.Monster.HasBuff(burn.ID))
            return;
        Buff.RemoveDebuffForPreviousLevels();
        if (burn != null)
            enemy.GiveBuff(burn, Buff);
    }

    private bool IsInFire(Fighter enemy)
    {
        var distance = Vector3.Distance(enemy.Body.Position, Fighter.Body.Position) - enemy.Body.GetDepth() / 2;
        var evades = Buff.parentSkill is { } skill && !enemy.Monster.IsAffectedBySkill(skill, Monster);
        return enemy.IsStanding && distance <= Buff.EffectRadius && !evades;
    }
}
