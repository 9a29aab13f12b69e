namespace MonsterFive;

/// <summary>Owns a collision shape and may refuse a collision.</summary>
public interface ICollideable
{
    /// <param name="entity">The other shape.</param>
    /// <param name="battleEffectorData">The skill or buff that the other shape carries.</param>
    bool CanCollideWith(BattleEntity? entity, IScaledDef? battleEffectorData);

    /// <summary>The skill or buff that this owner carries; null for a monster.</summary>
    IScaledDef? GetBattleEffectorData();
}
