namespace MonsterFive;

// Skills whose rules lie in their buffs and on the server.

public sealed class MeditateSkill : SkillControllerBase;

/// <summary>Pays health for a <see cref="SacrificeBuff"/>.</summary>
public sealed class Sacrifice : SkillControllerBase;

/// <summary>Pays health for a blast and a <see cref="SelfExplosion_Basic"/>.</summary>
public sealed class SelfDestruct : SkillControllerBase;
