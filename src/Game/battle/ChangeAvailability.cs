namespace MonsterFive;

/// <summary>Whether a waiting monster may come onto the field, or why not.</summary>
public enum ChangeAvailability
{
    NULL_MONSTER,
    AVAILABLE,
    MONSTER_NOT_IDLE,
    PREVENTED_BY_BUFF,
    PREVENTED_BY_SKILL,
    PLAYER_INPUT_DISABLED,
    DEAD,
}
