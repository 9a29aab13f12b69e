namespace MonsterFive;

/// <summary>The charging herd has hit its target.</summary>
public sealed class StampedeSkillMessage : SkillMessageBase;
