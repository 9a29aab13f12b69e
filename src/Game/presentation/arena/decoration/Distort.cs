namespace MonsterFive;

/// <summary>The settings of a <see cref="DistortRenderer"/>.</summary>
public class Distort
{
    /// <summary>From 0, still, to 1.</summary>
    public float blend = 0.5f;
}
