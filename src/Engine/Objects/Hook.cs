namespace MonsterFive.Engine;

/// <summary>The steps of a frame in which components take part.</summary>
internal enum Hook
{
    Start,
    Step,
    FixedStep,
    Animate,
    LateStep,
    Camera,
}
