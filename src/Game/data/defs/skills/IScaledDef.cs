namespace MonsterFive;

/// <summary>A definition whose custom parameters grow with a monster's attribute levels.</summary>
public interface IScaledDef : IGameDef
{
    MonsterDef.Attribute Attribute { get; }

    float GetScaledCustomDataFloat(string key, Dictionary<MonsterDef.Attribute, ModifiableIntStat>? monsterAttributes);

    int GetScaledCustomDataInt(string key, Dictionary<MonsterDef.Attribute, ModifiableIntStat>? monsterAttributes);

    MovementType MovementType { get; }

    ProjectileMovementParams? ProjectileMovementParams { get; }

    MovementParams? MovementParams { get; }
}
