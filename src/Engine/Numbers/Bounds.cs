using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>An axis-aligned box.</summary>
public readonly record struct Bounds(Vector3 Centre, Vector3 Size)
{
    public Vector3 Min => Centre - Size / 2;
    public Vector3 Max => Centre + Size / 2;

    public static Bounds FromCorners(Vector3 min, Vector3 max) => new((min + max) / 2, max - min);

    /// <summary>The axis-aligned box around this one after a transformation.</summary>
    public Bounds Transform(Matrix4x4 matrix)
    {
        var half = Size / 2;
        var extent = Vector3.Abs(half.X * new Vector3(matrix.M11, matrix.M12, matrix.M13))
            + Vector3.Abs(half.Y * new Vector3(matrix.M21, matrix.M22, matrix.M23))
            + Vector3.Abs(half.Z * new Vector3(matrix.M31, matrix.M32, matrix.M33));
        return new(Vector3.Transform(Centre, matrix), extent * 2);
    }
}
