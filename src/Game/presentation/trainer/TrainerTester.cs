using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Holds the parts of an avatar that a developer compares before and after a bake. It does nothing by itself.</summary>
public class TrainerTester : Component
{
    public Animator animator;
    public SkinnedMeshRenderer referenceSkinnedMeshRenderer;
    public SkinnedMeshRenderer optimizedSkinnedMeshRenderer;
}
