using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>How one jump runs, over its time from 0 to 1.</summary>
public class MovementDef
{
    /// <summary>The way forward, from 0 to 1.</summary>
    public Curve curveZ;

    /// <summary>The height, which a step scales.</summary>
    public Curve curveY;
}
