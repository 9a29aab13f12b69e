using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A component of an effect that reaches from its caster to its target.</summary>
public interface IConnectedPrefab
{
    /// <summary>Takes the monsters' views; called again when either monster gets another one.</summary>
    void Initialize(SceneObject origin, SceneObject target);
}
