/*
 * Checks how position, rotation and scale pass from parent to child, and how MathX builds
 * rotations. The objects are linked to each other but not added to a scene, so places are worked
 * out without any frame running. Forward is +Z, and 90 degrees about Y turn it to +X.
 */
using System.Numerics;

namespace MonsterFive.Engine.Tests;

public class PlaceTests
{
    [Fact]
    public void ChildrenFollowTheirParent()
    {
        var child = new SceneObject { LocalPosition = new(0, 0, 2) };
        var parent = new SceneObject { LocalPosition = new(10, 0, 0), LocalScale = new(2), Children = [child] };
        // The child's 2 is doubled by the parent's scale and added to its position: (10, 0, 0) +
        // (0, 0, 4).
        AssertNear(new(10, 0, 4), child.Position);
        parent.LocalRotation = MathX.AngleAxis(90, Vector3.UnitY);
        AssertNear(new(14, 0, 0), child.Position);
        AssertNear(Vector3.UnitX, child.Forward);
        AssertNear(new(0, 0, 2), parent.ToLocal(child.Position));
        // A vector is turned and scaled but not moved, so the parent's 10 does not appear.
        AssertNear(new(2, 0, 0), parent.ToWorldVector(Vector3.UnitZ));
    }

    [Fact]
    public void ANewParentKeepsThePlaceInTheWorldUnlessToldOtherwise()
    {
        var parent = new SceneObject
        {
            LocalPosition = new(5, 0, 0),
            LocalRotation = MathX.AngleAxis(90, Vector3.UnitY),
            LocalScale = new(2),
        };
        var item = new SceneObject { LocalPosition = new(1, 2, 3) };
        // By default the local values are recomputed so that the world ones stay the same, against
        // the parent's turn and scale.
        item.SetParent(parent);
        AssertNear(new(1, 2, 3), item.Position);
        AssertNear(Vector3.UnitZ, item.Forward);
        AssertNear(Vector3.One, item.WorldScale);

        var local = new SceneObject { LocalPosition = new(0, 1, 0) };
        local.SetParent(parent, keepPlace: false);
        // Here the local values stay: 1 * 2 upwards plus the parent's 5 along X. The turn about Y
        // doesn't affect a point on that axis.
        AssertNear(new(5, 2, 0), local.Position);
    }

    [Theory]
    [InlineData(0, 0, 1)]
    [InlineData(1, 0, 0)]
    [InlineData(0.6f, 0, -0.8f)]
    [InlineData(0, 1, 0)]
    public void LookRotationTurnsForwardToTheDirection(float x, float y, float z)
    {
        var rotation = MathX.LookRotation(new(x, y, z), Vector3.UnitY);
        AssertNear(new(x, y, z), Vector3.Transform(Vector3.UnitZ, rotation));
        // Looking straight up leaves no way to keep up as up, so that case checks the direction
        // only.
        if (y == 0)
            AssertNear(Vector3.UnitY, Vector3.Transform(Vector3.UnitY, rotation));
    }

    /// <summary>
    /// Rotations leave small rounding errors in floats, so exact equality would fail.
    /// </summary>
    private static void AssertNear(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 1e-4f, $"expected {expected}, got {actual}");
}
