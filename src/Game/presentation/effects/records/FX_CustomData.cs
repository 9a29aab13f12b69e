using System.Numerics;

namespace MonsterFive;

/// <summary>Where a skill or buff wants its effects, when not at a monster.</summary>
public class FX_CustomData
{
    public bool ApplyCustomPosition;

    /// <summary>In the world.</summary>
    public Vector3 CustomPosition;
}
