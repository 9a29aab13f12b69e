using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

public static class MathHelpers
{
    /// <summary>Zero for a vector that is too short to have a direction.</summary>
    public static Vector3 SetVectorLength(Vector3 vector, float size) => MathX.Normalize(vector) * size;

    /// <summary>Where a line meets a plane. False, with the zero vector, for a line along the plane.</summary>
    /// <param name="lineVec">A unit vector.</param>
    public static bool LinePlaneIntersection(
        out Vector3 intersection, Vector3 linePoint, Vector3 lineVec, Vector3 planeNormal, Vector3 planePoint)
    {
        intersection = Vector3.Zero;
        var slope = Vector3.Dot(lineVec, planeNormal);
        if (slope == 0)
            return false;
        intersection = linePoint + SetVectorLength(lineVec, Vector3.Dot(planePoint - linePoint, planeNormal) / slope);
        return true;
    }

    /// <summary>Whether a value lies between two limits, whichever is greater. The limits themselves do not count.</summary>
    public static bool IsBetween(float a, float limit1, float limit2) => a > MathF.Min(limit1, limit2) && a < MathF.Max(limit1, limit2);
}
