namespace MonsterFive.Engine;

/// <summary>A random number, evenly distributed between two others. A single number always gives itself.</summary>
public readonly record struct FloatRange(float From, float To)
{
    public float Choose() => From == To ? From : From + (To - From) * Random.Shared.NextSingle();

    public static implicit operator FloatRange(float value) => new(value, value);

    public static implicit operator FloatRange((double From, double To) range) => new((float)range.From, (float)range.To);
}
