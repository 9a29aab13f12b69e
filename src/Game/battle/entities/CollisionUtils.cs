using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Tests of simple shapes. A box stands along the axes: its width along x, its height along y, its depth along z.</summary>
public static class CollisionUtils
{
    /// <summary>Spheres that only touch collide.</summary>
    public static bool Sphere_Sphere(Vector3 sphere1_Pos, float sphere1_Radius, Vector3 sphere2_Pos, float sphere2_Radius)
    {
        var reach = sphere1_Radius + sphere2_Radius;
        return Vector3.DistanceSquared(sphere1_Pos, sphere2_Pos) <= reach * reach;
    }

    /// <summary>Boxes that only touch do not collide.</summary>
    public static bool AxisAlignedBox_AxisAlignedBox(
        Vector3 box1_Pos, float box1_Height, float box1_Width, float box1_Depth,
        Vector3 box2_Pos, float box2_Height, float box2_Width, float box2_Depth) =>
        Overlap(box1_Pos.X, box1_Width, box2_Pos.X, box2_Width)
        && Overlap(box1_Pos.Y, box1_Height, box2_Pos.Y, box2_Height)
        && Overlap(box1_Pos.Z, box1_Depth, box2_Pos.Z, box2_Depth);

    /// <summary>A sphere that only touches the box does not collide.</summary>
    public static bool Sphere_AxisAlignedBox(
        Vector3 sphere_Pos, float sphere_Radius, Vector3 box_Pos, float box_Height, float box_Width, float box_Depth)
    {
        var closest = ClosestPointToBox(sphere_Pos, box_Pos, box_Height, box_Width, box_Depth);
        return Vector3.DistanceSquared(sphere_Pos, closest) < sphere_Radius * sphere_Radius;
    }

    /// <summary>Capsules touch no other shape.</summary>
    public static bool Sphere_Capsule(SphereEntity sphere, CapsuleEntity capsule) => false;

    /// <inheritdoc cref="Sphere_Capsule"/>
    public static bool AxisAlignedBox_Capsule(BoxEntity box, CapsuleEntity capsule) => false;

    /// <summary>The point of the box, inside or on its faces, that is nearest to another point.</summary>
    public static Vector3 ClosestPointToBox(Vector3 pos, Vector3 box_Pos, float box_Height, float box_Width, float box_Depth)
    {
        var half = new Vector3(box_Width, box_Height, box_Depth) / 2;
        return Vector3.Clamp(pos, box_Pos - half, box_Pos + half);
    }

    /// <summary>Whether the plane runs through the box or along a face.</summary>
    /// <param name="plane_Normal">+x, +y or +z.</param>
    public static bool AxisAlignedBox_AxisAlignedPlane(
        Vector3 box_Pos, float box_Height, float box_Width, float box_Depth, Vector3 plane_Pos, Vector3 plane_Normal)
    {
        if (MathX.AreEqual(plane_Normal, Vector3.UnitY))
            return MathF.Abs(plane_Pos.Y - box_Pos.Y) <= box_Height / 2;
        if (MathX.AreEqual(plane_Normal, Vector3.UnitX))
            return MathF.Abs(plane_Pos.X - box_Pos.X) <= box_Width / 2;
        if (MathX.AreEqual(plane_Normal, Vector3.UnitZ))
            return MathF.Abs(plane_Pos.Z - box_Pos.Z) <= box_Depth / 2;
        Log.Error("[AxisAlignedBox_AxisAlignedPlane collision] - error: the plane received is not axis aligned! "
            + "The collision will return false");
        return false;
    }

    private static bool Overlap(float centre1, float size1, float centre2, float size2) =>
        centre1 + size1 / 2 > centre2 - size2 / 2 && centre1 - size1 / 2 < centre2 + size2 / 2;
}
