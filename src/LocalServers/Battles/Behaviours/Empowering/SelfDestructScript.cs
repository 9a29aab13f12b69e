namespace MonsterFive.LocalServers;

/// <summary>
/// After the blast the caster pays hit points. The more it then lacks, the stronger its buff; its colour chooses the kind.
/// </summary>
internal sealed class SelfDestructScript : SkillScript<SelfDestruct>
{
    protected override void GiveBuff(Fighter bearer, BuffDef buff)
    {
        Fighter.PayHealth(Def.GetScaledCustomDataInt("healthCost", Monster.ModifiableAttributes), Skill);
        var missingPercent = 100 * (Monster.maxHP - Monster.CurHP) / Monster.maxHP;
        var extraSteps = missingPercent / Math.Max(1, Def.GetScaledCustomDataInt("percentPerStep", null));
        // A restart would keep the old number of steps.
        if (Fighter.Buffs.FirstOrDefault(script => script.Buff is SelfExplosion_Basic) is { } earlier)
            Fighter.EndBuff(earlier);
        var color = Fighter.Buffs.OfType<ColorChangeScript>().FirstOrDefault();
        Fighter.GiveBuff(color?.Explosion ?? buff, Skill, extraSteps);
    }
}
