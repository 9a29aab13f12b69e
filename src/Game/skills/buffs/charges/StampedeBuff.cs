namespace MonsterFive;

/// <summary>Nothing stops a monster in its stampede, and nothing reaches it while the waves run.</summary>
public sealed class StampedeBuff : BuffControllerBase
{
    /// <summary>Only the server sets it.</summary>
    public bool IsHiddenWhileWavesCome { get; set; }

    public override bool ProtectsFromSkill(SkillDef skillDef, MonsterController attacker) => IsHiddenWhileWavesCome;

    public override bool ProtectsFromInterrupt() => true;

    public override bool ProtectsFromForcedChange() => true;

    public override bool CanCollideWith(BattleEntity? entity, IScaledDef? battleEffectorData) => !IsHiddenWhileWavesCome;
}
