/*
 * Checks the geometry of battle shapes against each other and against the arena's edges, along
 * with two small math helpers. The cases are kept in two tables under descriptive names; the
 * theories receive only a name and look up the shapes and the expected answer. Sphere, Box and
 * Ignoring build the shapes. No battle is needed, since the shapes are asked directly.
 */
using System.Numerics;

namespace MonsterFive.Game.Tests;

public sealed class CollisionTests
{
    /// <summary>
    /// Touching counts for two spheres (radii 1 + 2 at distance 3) but not for two boxes, nor for a
    /// sphere and a box. In the corner case the sphere is 0.8 off the box in both y and z, a
    /// distance of 1.13 and so more than its radius of 1, though a cube around it would overlap.
    /// </summary>
    private static readonly Dictionary<string, (BattleEntity One, BattleEntity Other, bool Collide)> Pairs = new()
    {
        ["spheres that touch"] = (Sphere(1, 0), Sphere(2, 3), true),
        ["spheres apart"] = (Sphere(1, 0), Sphere(2, 3.01f), false),
        ["boxes face to face"] = (Box(2, 2, 2), Box(2, 2, 2, z: 2), false),
        ["boxes that overlap"] = (Box(2, 2, 2), Box(2, 2, 2, z: 1.9f), true),
        ["boxes level, but one above the other"] = (Box(2, 2, 2), Box(2, 2, 2, y: 5), false),
        ["boxes side by side"] = (Box(2, 2, 2), Box(2, 2, 2, x: 5), false),
        ["each size along its own axis"] = (Box(width: 1, height: 4, depth: 8), Box(1, 1, 1, y: 2, z: 4), true),
        ["a sphere at a box's face"] = (Sphere(1, 2), Box(2, 2, 2), false),
        ["a sphere in a box's face"] = (Sphere(1, 1.9f), Box(2, 2, 2), true),
        ["a sphere inside a box"] = (Sphere(0.1f, 0), Box(2, 2, 2), true),
        ["a sphere off a box's corner, but not its enclosing cube"] = (Sphere(1, 1.8f), Box(2, 2, 2, y: 1.8f), false),
        ["a capsule, from another shape's side"] = (Sphere(1, 0), new CapsuleEntity { Radius = 1 }, false),
    };

    /// <summary>
    /// A sphere of radius 1 at z 16 reaches 17 and meets the back wall, while at -15.9 it reaches
    /// only -16.9 and is clear. Beyond the wall the shapes differ: a sphere still collides, but a
    /// box that lies wholly past it does not. The side walls do not stop a box.
    /// </summary>
    private static readonly Dictionary<string, (BattleEntity Entity, bool Collides)> Edges = new()
    {
        ["a sphere at the back wall"] = (Sphere(1, 16, y: 5), true),
        ["a sphere before the other back wall"] = (Sphere(1, -15.9f, y: 5), false),
        ["a sphere beyond the wall"] = (Sphere(1, -40, y: 5), true),
        ["a sphere on the ground"] = (Sphere(1, 0, y: 0.7f), true),
        ["a sphere at the ceiling"] = (Sphere(1, 0, y: 99), true),
        ["a box at the back wall"] = (Box(2, 2, 2, y: 5, z: 16), true),
        ["a box beyond the wall"] = (Box(2, 2, 2, y: 5, z: 20), false),
        ["a box at a side wall"] = (Box(2, 2, 2, x: 17, y: 5), false),
        ["a box in the ground"] = (Box(2, 2, 2, y: 0.7f), true),
        ["a capsule whose far end is in the wall"] =
            (new CapsuleEntity { Radius = 1, Position = new(0, 5, 0), EndSpherePosition = new(0, 5, 16.5f) }, true),
        ["a box that ignores the edges"] = (Ignoring(Box(2, 2, 2, y: 5, z: 16)), false),
        ["a box in the ground that ignores all but the ground"] =
            (Ignoring(Box(2, 2, 2), except: BattleEntity.BoundaryCollisionFlags.Ground), true),
        ["a box in the ground that ignores all but the ceiling"] =
            (Ignoring(Box(2, 2, 2), except: BattleEntity.BoundaryCollisionFlags.Ceil), false),
    };

    public static TheoryData<string> PairNames => [.. Pairs.Keys];

    public static TheoryData<string> EdgeNames => [.. Edges.Keys];

    [Theory, MemberData(nameof(PairNames))]
    public void ShapesCollideFromEitherSide(string name)
    {
        var (one, other, collide) = Pairs[name];
        Assert.Equal(collide, one.CollidesWith(other));
        // Shapes must agree whichever is asked. A capsule is left out here, so it is only tested
        // as the other shape.
        if (other is not CapsuleEntity)
            Assert.Equal(collide, other.CollidesWith(one));
    }

    [Theory, MemberData(nameof(EdgeNames))]
    public void ShapesCollideWithTheArenasEdges(string name) =>
        Assert.Equal(Edges[name].Collides, Edges[name].Entity.CollidesWithBoundaries());

    [Fact]
    public void ADestroyedShapeTellsNobodyAnyMore()
    {
        var shape = Sphere(1, 0);
        var calls = 0;
        shape.CollisionEntered += (_, _, _) => calls++;
        shape.CollisionExited += (_, _) => calls++;
        shape.OnDestroyed += () => calls++;
        RaiseAll();
        shape.Destroy();
        RaiseAll();
        // Three calls come from the first round. Destroy itself raises none, and the second round
        // reaches nobody.
        Assert.Equal(3, calls);

        void RaiseAll()
        {
            shape.CollisionEnter(null, Vector3.Zero);
            shape.CollisionExit(null);
            shape.TriggerOnDestroyed();
        }
    }

    [Fact]
    public void ALineMeetsAPlane()
    {
        // Straight down from (1, 4, 0), the line meets the level plane at height 1. The plane's
        // own point gives only its height, not the x and z of the result.
        Assert.True(MathHelpers.LinePlaneIntersection(out var point, new(1, 4, 0), -Vector3.UnitY, Vector3.UnitY, new(9, 1, 9)));
        Assert.Equal(new Vector3(1, 1, 0), point);
        // This line runs parallel to the plane, so there is no point to find.
        Assert.False(MathHelpers.LinePlaneIntersection(out _, new(1, 4, 0), Vector3.UnitX, Vector3.UnitY, Vector3.Zero));
    }

    /// <summary>
    /// The limits may come in either order and are themselves excluded, so nothing lies between two
    /// equal ones.
    /// </summary>
    [Theory]
    [InlineData(5, 10, 0, true)]
    [InlineData(10, 10, 0, false)]
    [InlineData(5, 5, 5, false)]
    public void LimitsDoNotLieBetweenThemselves(float value, float limit, float other, bool isBetween) =>
        Assert.Equal(isBetween, MathHelpers.IsBetween(value, limit, other));

    private static SphereEntity Sphere(float radius, float z, float y = 0) => new() { Radius = radius, Position = new(0, y, z) };

    private static BoxEntity Box(float width, float height, float depth, float x = 0, float y = 0, float z = 0) =>
        new() { Width = width, Height = height, Depth = depth, Position = new(x, y, z) };

    /// <summary>
    /// Changes the given shape and returns it. The flags it has are cleared first, because setting
    /// one adds to them; the default for except leaves none.
    /// </summary>
    private static BattleEntity Ignoring(BattleEntity entity, BattleEntity.BoundaryCollisionFlags except = default)
    {
        entity.RemoveBoundaryCollisionFlag(entity.boundaryCollisionFlags);
        entity.SetBoundaryCollisionFlag(except);
        return entity;
    }
}
