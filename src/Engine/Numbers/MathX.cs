using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>Single-precision helpers beside the framework's own.</summary>
public static class MathX
{
    /// <summary>The factor is clamped to 0 to 1.</summary>
    public static float Lerp(float from, float to, float factor) => from + (to - from) * Math.Clamp(factor, 0, 1);

    public static Vector3 Lerp(Vector3 from, Vector3 to, float factor) => Vector3.Lerp(from, to, Math.Clamp(factor, 0, 1));

    /// <summary>Where a value lies between two others, 0 to 1; 0 when they are equal.</summary>
    public static float InverseLerp(float from, float to, float value) =>
        from == to ? 0 : Math.Clamp((value - from) / (to - from), 0, 1);

    /// <summary>+1 for 0.</summary>
    public static float Sign(float value) => value < 0 ? -1 : 1;

    /// <summary>Zero for vectors too short to have a direction, where the framework gives not-a-number.</summary>
    public static Vector3 Normalize(Vector3 vector)
    {
        var length = vector.Length();
        return length <= 1e-5f ? Vector3.Zero : vector / length;
    }

    public static Vector2 Normalize(Vector2 vector)
    {
        var length = vector.Length();
        return length <= 1e-5f ? Vector2.Zero : vector / length;
    }

    /// <summary>Moves towards a point, by the given distance at most.</summary>
    public static Vector3 MoveTowards(Vector3 from, Vector3 to, float distance)
    {
        var total = Vector3.Distance(from, to);
        return total <= distance ? to : from + (to - from) * (distance / total);
    }

    /// <summary>Whether two points are the same for all purposes of the game.</summary>
    public static bool AreEqual(Vector3 one, Vector3 other) => Vector3.DistanceSquared(one, other) < 1e-10f;

    /// <summary>The rotation that turns +z to a direction and keeps +y as near to up as can be.</summary>
    public static Quaternion LookRotation(Vector3 forward, Vector3 up)
    {
        forward = Normalize(forward);
        if (forward == Vector3.Zero)
            return Quaternion.Identity;
        var right = Normalize(Vector3.Cross(up, forward));
        if (right == Vector3.Zero)
            right = Normalize(Vector3.Cross(MathF.Abs(forward.Y) < 0.9f ? Vector3.UnitY : -MathX.Sign(forward.Y) * Vector3.UnitZ, forward));
        up = Vector3.Cross(forward, right);
        return Quaternion.CreateFromRotationMatrix(new Matrix4x4(
            right.X, right.Y, right.Z, 0,
            up.X, up.Y, up.Z, 0,
            forward.X, forward.Y, forward.Z, 0,
            0, 0, 0, 1));
    }

    /// <summary>+90° about up takes +z to +x.</summary>
    public static Quaternion AngleAxis(float degrees, Vector3 axis) =>
        Quaternion.CreateFromAxisAngle(Normalize(axis), float.DegreesToRadians(degrees));

    public static Vector3 RandomOnSphere()
    {
        while (true)
        {
            var point = RandomInSphere();
            if (point.LengthSquared() > 1e-4f)
                return Vector3.Normalize(point);
        }
    }

    public static Vector3 RandomInSphere()
    {
        while (true)
        {
            var point = new Vector3(Random.Shared.NextSingle(), Random.Shared.NextSingle(), Random.Shared.NextSingle()) * 2 - Vector3.One;
            if (point.LengthSquared() <= 1)
                return point;
        }
    }

    /// <summary>Component by component; 0 where the divisor is 0.</summary>
    internal static Vector3 Divide(Vector3 value, Vector3 by) =>
        new(by.X == 0 ? 0 : value.X / by.X, by.Y == 0 ? 0 : value.Y / by.Y, by.Z == 0 ? 0 : value.Z / by.Z);
}
