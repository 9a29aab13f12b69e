namespace MonsterFive.LocalServers;

/// <summary>The buff is as strong as the monster's own level in the skill's attribute, without what buffs add to that.</summary>
internal sealed class ExplodeScript : SkillScript<Explode>
{
    protected override void GiveBuff(Fighter bearer, BuffDef buff) =>
        bearer.GiveBuff(buff, Skill, creationParam: Monster.ModifiableAttributes[Def.attribute].baseValue);
}
