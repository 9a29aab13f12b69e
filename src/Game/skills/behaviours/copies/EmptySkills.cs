namespace MonsterFive;

/// <summary>What the slot of a <see cref="CopyingSkill"/> holds while there is no copy.</summary>
public abstract class EmptySkill : SkillControllerBase
{
    public override SkillAvailability CanBeUsed() => SkillAvailability.PREVENTED_BY_SKILL;
}

/// <summary>It has the turbo's slot, but a copy needs no style, and there may be many in one battle.</summary>
public sealed class EmptyCopycat : EmptySkill
{
    public override void Initialize(MonsterController monster, int skillIndex, SkillDef? skillData, bool isAux)
    {
        base.Initialize(monster, skillIndex, skillData, isAux);
        ForceSetIsTurbo(false);
        GoTo_READY();
    }
}

public sealed class EmptySkillBorrow : EmptySkill;

public sealed class EmptyEchoSkill : EmptySkill;
