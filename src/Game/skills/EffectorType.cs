namespace MonsterFive;

/// <summary>Whether a projectile or an effect belongs to a skill or to a buff.</summary>
public enum EffectorType
{
    SKILL,
    BUFF,
}
