namespace MonsterFive.LocalServers;

/// <summary>Each use is one charge more than the caster's buff holds, up to that buff's highest level.</summary>
internal sealed class LuminaScript : SkillScript<Lumina>
{
    protected override void Affect(Fighter target)
    {
        if (BuffControllerBase.FindDef(Def.buffName) is { } charges)
        {
            var held = Fighter.FindBuff(charges)?.Buff.BuffLevel ?? 0;
            Skill.luminaBuffData = charges;
            Skill.mCharges = Math.Min(held + 1, charges.maxBufflevel);
        }
        base.Affect(target);
    }
}
