/*
 * Turns the tuples that keyframes are written as into one type, through implicit conversions that
 * end in the private constructor. Each conversion packs its numbers into a ClipValue, and the
 * plain number ones also record how many there were, which ClipPart reads to expand rotations and
 * scales. ClipTrack blends towards a key with that key's own easing, so the easing of a track's
 * first key has no effect.
 */
using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>
/// A keyframe, written as a tuple: the time in seconds, the value's numbers, and the easing from the key before (a sine in and out
/// if left out).
/// </summary>
public readonly struct ClipKey
{
    private ClipKey(double time, ClipValue value, int count = 0, Ease? ease = null)
    {
        Time = (float)time;
        Value = value;
        Count = count;
        Ease = ease ?? Ease.InOutSine;
    }

    internal float Time { get; }

    internal ClipValue Value { get; init; }

    /// <summary>How many numbers were given.</summary>
    internal int Count { get; }

    internal Ease Ease { get; }

    public static implicit operator ClipKey((double Time, double Value) key) => new(key.Time, (float)key.Value, 1);

    public static implicit operator ClipKey((double Time, double Value, Ease Ease) key) => new(key.Time, (float)key.Value, 1, key.Ease);

    public static implicit operator ClipKey((double Time, double X, double Y) key) => new(key.Time, ToVector(key.X, key.Y), 2);

    public static implicit operator ClipKey((double Time, double X, double Y, Ease Ease) key) =>
        new(key.Time, ToVector(key.X, key.Y), 2, key.Ease);

    public static implicit operator ClipKey((double Time, double X, double Y, double Z) key) =>
        new(key.Time, ToVector(key.X, key.Y, key.Z), 3);

    public static implicit operator ClipKey((double Time, double X, double Y, double Z, Ease Ease) key) =>
        new(key.Time, ToVector(key.X, key.Y, key.Z), 3, key.Ease);

    /// <summary>
    /// W is cleared, so the key carries no alpha. Count stays 0.
    /// </summary>
    public static implicit operator ClipKey((double Time, Color Color) key) => new(key.Time, (Vector4)key.Color with { W = 0 });

    public static implicit operator ClipKey((double Time, Color Color, Ease Ease) key) =>
        new(key.Time, (Vector4)key.Color with { W = 0 }, ease: key.Ease);

    /// <summary>
    /// Jump holds the value before until this key's time: after false at 0, true at 1 still reads 0
    /// at 0.9.
    /// </summary>
    public static implicit operator ClipKey((double Time, bool Flag) key) => new(key.Time, key.Flag ? 1 : 0, ease: Ease.Jump);

    private static Vector3 ToVector(double x, double y, double z = 0) => new((float)x, (float)y, (float)z);
}
