namespace MonsterFive;

public enum SkillState
{
    Ready,

    /// <summary>The dark cover draws back upwards.</summary>
    Charging,

    Blocked,
}
