using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>One particle of a <see cref="ParticleSystem"/>.</summary>
public struct Particle
{
    /// <summary>In the world or, if the system is local, as seen from its object.</summary>
    public Vector3 Position;

    /// <summary>Units a second.</summary>
    public Vector3 Velocity;

    /// <summary>Multiplies the system's colours.</summary>
    public Color Color;

    /// <summary>Seconds. Exactly 0 in the last frame in which it shows.</summary>
    public float RemainingLifetime;

    public float StartLifetime;

    public float Size;

    /// <summary>Degrees counter-clockwise, and how many more each second.</summary>
    public float Angle;
    public float Spin;
}
