using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>The value of an animated property: up to four numbers.</summary>
internal readonly record struct ClipValue(Vector4 Number)
{
    public static implicit operator ClipValue(Vector4 number) => new(number);

    public static implicit operator ClipValue(Vector3 number) => new(new Vector4(number, 0));

    public static implicit operator ClipValue(float number) => new(new Vector4(number, 0, 0, 0));

    /// <summary>The factor may lie beyond 0 and 1.</summary>
    public static ClipValue Lerp(ClipValue from, ClipValue to, float factor) =>
        from.Number + (to.Number - from.Number) * factor;
}
