namespace MonsterFive;

public enum SkillState
{
    Ready,

    /// <summary>The dark cover draws back upwards.</summary>
    Charging,

    /// <summary>Grey without a cover: it could be paid, but the monster is busy.</summary>
    Waiting,

    Blocked,

    /// <summary>A turbo that was used. It stays so for the rest of the battle.</summary>
    Spent,
}
