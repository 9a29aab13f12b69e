namespace MonsterFive;

/// <summary>Doubles Evil and Light damage for each of its levels.</summary>
public sealed class SacrificeBuff : BuffControllerBase
{
    public static bool Strengthens(IScaledDef def) => def.Attribute is MonsterDef.Attribute.Evil or MonsterDef.Attribute.Light;

    public override void ModifyInflictedDamage(IScaledDef skillData, ref float damage)
    {
        if (Strengthens(skillData) && BuffLevel > 0)
            damage *= MathF.Pow(2, BuffLevel);
    }
}
