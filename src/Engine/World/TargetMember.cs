namespace MonsterFive.Engine;

/// <summary>A target of a camera: a sphere around its object.</summary>
public sealed class TargetMember(SceneObject target)
{
    public SceneObject Target { get; set; } = target;

    /// <summary>How much it counts for the group's centre.</summary>
    public float Weight { get; set; } = 1;

    public float Radius { get; set; } = 1;
}
