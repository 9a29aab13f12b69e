using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A component of an effect that reaches from its caster to its target.</summary>
public interface IConnectedPrefab
{
    void Initialize(SceneObject origin, SceneObject target);
}
