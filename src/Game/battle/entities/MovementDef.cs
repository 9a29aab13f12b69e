using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The curves of one jump, over its time from 0 to 1.</summary>
public class MovementDef
{
    /// <summary>The progress towards the goal, from 0 to 1.</summary>
    public Curve curveZ = null!;

    /// <summary>The height, which a step scales.</summary>
    public Curve curveY = null!;
}
