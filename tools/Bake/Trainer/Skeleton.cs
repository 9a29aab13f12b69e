using System.Numerics;
using static MonsterFive.Bake.Trainer.Forms;

namespace MonsterFive.Bake.Trainer;

/// <summary>A point follows the first bone, and the second by a share.</summary>
internal readonly record struct Binding(string First, string Second, float Share);

internal sealed record Bone(string Name, string Parent, Vector3 At);

/// <summary>The bones that all wearables share. At rest none is turned or scaled.</summary>
internal static class Skeleton
{
    /// <summary>Degrees by which the arms stand off the body.</summary>
    public const float ArmSpread = 39;

    public static readonly Vector3 FaceCentre = new(0, 140, 1);

    /// <summary>How far the mouth that is not shown lies back in the head.</summary>
    public static readonly Vector3 Stowed = new(0, 5, -10);

    public static readonly Bone[] Bones =
    [
        new("Root", "Armature", Vector3.Zero),
        new("Hips", "Root", new(0, 54, 0)),
        new("Spine", "Hips", new(0, 66, 0)),
        new("Chest", "Spine", new(0, 82, 0)),
        new("Scarf", "Chest", new(-10, 102, -12)),
        new("Head", "Chest", new(0, 104, 0)),
        new("Hair", "Head", new(0, 135, -22)),
        new("Face", "Head", FaceCentre),
        new("Smile", "Face", FaceCentre),
        new("Frown", "Face", FaceCentre + Stowed),
        .. Limbs(1),
        .. Limbs(-1),
    ];

    public static string Side(int side) => side > 0 ? "Left" : "Right";

    /// <summary>A place on the arm: 0 is the shoulder, 0.5 the elbow, 1 the wrist.</summary>
    public static Vector3 OnArm(int side, float share) => new(side * (15.5f + 22 * share), 91 - 27 * share, 0);

    public static float AlongArm(Vector3 point) => ((MathF.Abs(point.X) - 15.5f) * 22 + (91 - point.Y) * 27) / (22 * 22 + 27 * 27);

    public static Vector3 OnLeg(int side, float height) => new(side * (12 - height * 0.06f), height, 0);

    public static Func<Vector3, Binding> Only(string bone) => _ => new(bone, bone, 0);

    public static Binding Trunk(Vector3 point) =>
        point.Y < 70 ? new("Hips", "Spine", Ramp(56, 70, point.Y)) : new("Spine", "Chest", Ramp(70, 86, point.Y));

    public static Binding Arm(Vector3 point)
    {
        var side = Side(MathF.Sign(point.X));
        var along = AlongArm(point);
        return new(side + "Arm", side + "Forearm", Ramp(0.3f, 0.7f, along));
    }

    public static Func<Vector3, Binding> Leg(int side) => point => point.Y switch
    {
        > 40 => new(Side(side) + "Leg", "Hips", Ramp(42, 58, point.Y)),
        > 20 => new(Side(side) + "Shin", Side(side) + "Leg", Ramp(24, 38, point.Y)),
        _ => new(Side(side) + "Foot", Side(side) + "Shin", Ramp(10, 18, point.Y)),
    };

    private static Bone[] Limbs(int side)
    {
        var name = Side(side);
        return
        [
            new(name + "Arm", "Chest", OnArm(side, 0.05f)),
            new(name + "Forearm", name + "Arm", OnArm(side, 0.5f)),
            new(name + "Hand", name + "Forearm", OnArm(side, 1)),
            new(name + "Leg", "Hips", OnLeg(side, 52)),
            new(name + "Shin", name + "Leg", OnLeg(side, 31)),
            new(name + "Foot", name + "Shin", OnLeg(side, 10)),
        ];
    }
}
