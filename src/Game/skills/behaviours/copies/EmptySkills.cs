namespace MonsterFive;

/// <summary>What the slot of a <see cref="CopyingSkill"/> holds while there is no copy.</summary>
public abstract class EmptySkill : SkillControllerBase
{
    public override SkillAvailability CanBeUsed() => SkillAvailability.PREVENTED_BY_SKILL;
}

public sealed class EmptyCopycat : EmptySkill;

public sealed class EmptySkillBorrow : EmptySkill;

public sealed class EmptyEchoSkill : EmptySkill;
