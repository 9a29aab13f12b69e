namespace MonsterFive.LocalServers;

/// <summary>Takes the price of the buff in hit points.</summary>
internal sealed class SacrificeScript : SkillScript<Sacrifice>
{
    protected override void GiveBuff(Fighter bearer, BuffDef buff)
    {
        Fighter.PayHealth(Def.GetScaledCustomDataInt("healthCost", Monster.ModifiableAttributes), Skill);
        base.GiveBuff(bearer, buff);
    }
}
