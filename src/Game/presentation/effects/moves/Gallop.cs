using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Lets its object hop on the spot.</summary>
/// <param name="phase">Radians, so that a herd is out of step.</param>
public sealed class Gallop(float phase) : Component
{
    private const float Height = 0.55f;

    /// <summary>Radians a second; a hop takes π.</summary>
    private const float Pace = 15;

    private float _angle = phase;

    protected override void OnStep()
    {
        _angle += Pace * Clock.FrameTime;
        Object.LocalPosition = Object.LocalPosition with { Y = Height * MathF.Abs(MathF.Sin(_angle)) };
    }
}
