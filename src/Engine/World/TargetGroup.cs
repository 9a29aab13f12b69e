using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>The targets that a virtual camera keeps in view.</summary>
public sealed class TargetGroup(params TargetMember[] members) : Component
{
    public List<TargetMember> Members { get; } = [.. members];

    /// <summary>The weighted average of its members' positions, or the group's own position if no member has a weight.</summary>
    public Vector3 Centre
    {
        get
        {
            var sum = Vector3.Zero;
            var weight = 0f;
            foreach (var member in Members)
            {
                if (member.Target.IsDestroyed)
                    continue;
                sum += member.Target.Position * member.Weight;
                weight += member.Weight;
            }
            return weight > 0 ? sum / weight : Object.Position;
        }
    }
}
