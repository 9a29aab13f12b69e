namespace MonsterFive;

/// <summary>Whether a skill can be used now, or why not.</summary>
public enum SkillAvailability
{
    NULL_SKILL,
    AVAILABLE,
    NOT_ENOUGH_MP,
    MONSTER_NOT_IDLE,
    IS_TURBO_NOT_READY,
    PREVENTED_BY_BUFF,
    PREVENTED_BY_SKILL,

    /// <summary>Only the skill button gives this answer.</summary>
    PLAYER_INPUT_DISABLED,
}
