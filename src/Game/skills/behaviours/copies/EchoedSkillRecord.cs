namespace MonsterFive;

/// <summary>A skill that an <see cref="EchoSkill"/> has repeated.</summary>
/// <param name="monsterUID">The hashed id of the monster that cast it.</param>
public readonly record struct EchoedSkillRecord(int skillId, int monsterUID);
