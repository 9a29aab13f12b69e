/*
 * Tests the scenery components one by one: crowds, ground shadows, backgrounds and objects that
 * follow waypoints. The crowd tests read the generated mesh, whose order of vertices must run from
 * far to near as seen from SortTransform. The follower tests use AddFollower to lay a way of two
 * points and then let frames pass.
 */
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

public class DecorationTests : GameTest
{
    /// <summary>
    /// A box of 3 by 2 with spacing 1 holds 6 members. A width of 0.5 still gives one column, hence
    /// 2, while a depth of 0 gives none without being an error. 128 by 128, that is 16384, is
    /// accepted; 129 by 128 and a spacing of 0 are refused with a log line.
    /// </summary>
    [Theory]
    [InlineData(3, 2, 1, 6, false)]
    [InlineData(0.5f, 2, 1, 2, false)]
    [InlineData(3, 0, 1, 0, false)]
    [InlineData(128, 128, 1, 16384, false)]
    [InlineData(129, 128, 1, 0, true)]
    [InlineData(3, 2, 0, 0, true)]
    public void ACrowdFillsItsBoxFromFarToNearOrIsRefused(float width, float depth, float spacing, int members, bool isRefused)
    {
        var eye = new SceneObject { LocalPosition = new(0, 0, -100) };
        var crowd = new CrowdGenerator { bounds = new(Vector3.Zero, new(width, 0, depth)), spacing = new(spacing), SortTransform = eye };
        new SceneObject().Add(crowd).Generate(recreate: true);

        // A crowd that was refused may have no renderer at all, which counts as zero corners.
        var corners = crowd.Object.Get<MeshRenderer>()?.Mesh!.Vertices.ToArray() ?? [];
        var distances = corners.Select(corner => Vector3.DistanceSquared(corner.Position, eye.Position)).ToList();
        Assert.Equal(4 * members, corners.Length);
        // The list must equal its own descending order, so the members furthest from the eye come
        // first.
        Assert.Equal(distances.OrderDescending(), distances);
        Assert.Equal(isRefused, Logged.Any(line => line.Contains("CrowdGenerator")));
    }

    [Fact]
    public void ACrowdIsSortedAnewWithoutMovingAnybody()
    {
        var eye = new SceneObject { LocalPosition = new(0, 0, -100) };
        // The box is narrow and deep along Z, so looking from the other end reverses the order of
        // its members.
        var crowd = new CrowdGenerator { bounds = new(Vector3.Zero, new(1, 0, 5)), randomness = new(0.2f), SortTransform = eye };
        new SceneObject().Add(crowd).Generate(recreate: true);
        var before = GetPlaces();
        eye.Position = new(0, 0, 100);
        // Sort must only reorder. Generating again would draw new random places, and the
        // comparison would fail.
        crowd.Sort();

        Assert.Equal(Enumerable.Reverse(before), GetPlaces());

        List<Vector3> GetPlaces() => [.. crowd.Object.Get<MeshRenderer>()!.Mesh!.Vertices.ToArray().Select(corner => corner.Position)];
    }

    [Fact]
    public void ARandomPointIsScaledByTheSpacing()
    {
        var crowd = new CrowdGenerator { spacing = new(2, 3, 4), SortTransform = new() };

        // The bounds are in cells, not units: X runs from 9 to 11 and is doubled to 18 to 22, Y
        // becomes 1 * 3 = 3 and Z becomes -5 * 4 = -20.
        var point = crowd.RandomPointInBounds(new(new(10, 1, -5), new(2, 0, 0)));

        Assert.InRange(point.X, 18, 22);
        Assert.Equal(new Vector2(3, -20), new Vector2(point.Y, point.Z));
    }

    [Fact]
    public void WhatSnapsToTheGroundStaysFlatBelowAParentThatFlies()
    {
        var shadow = new SceneObject { Components = [new SnapToGround()] };
        Scenes.Add(new SceneObject
        {
            LocalPosition = new(1, 5, 2),
            LocalRotation = MathX.AngleAxis(40, Vector3.UnitX),
            Children = [shadow],
        });
        Step();

        // X and Z are kept from the parent at (1, 5, 2), only the height drops to 0, and the
        // parent's tilt of 40 degrees must not be passed on.
        Assert.InRange(Vector3.Distance(new(1, 0, 2), shadow.Position), 0, 1e-4f);
        Assert.InRange(Vector3.Distance(Vector3.UnitY, shadow.Up), 0, 1e-4f);
    }

    [Fact]
    public void ABackgroundThatIsNotThereIsAnError()
    {
        var backgrounds = new BgRandomizer { textures = [new("Sky", new Picture(1, 1))] };

        backgrounds.Init(0);
        // With a single texture only index 0 is valid, so the nearest index on either side has to
        // throw.
        Assert.All([-1, 1], index => Assert.Throws<ArgumentOutOfRangeException>(() => backgrounds.Init(index)));
    }

    [Fact]
    public void AFollowerEndsItsWayWhateverTheCorner()
    {
        // 17 by 33 ends, half a unit apart, with X from 0 to 8 and Z from 2 to 18. The first
        // waypoint is at Z 10, so the corners range from straight on to a full reversal.
        var ends = (from x in Enumerable.Range(0, 17) from z in Enumerable.Range(0, 33) select new Vector3(x / 2f, 0, 2 + z / 2f)).ToList();
        var followers = ends.ConvertAll(AddFollower);
        // A frame of no time brings nobody nearer, and passes nothing either.
        Step(10);
        Step(1, 0);
        Step(900);

        foreach (var (follower, end) in followers.Zip(ends))
        {
            // No current point means that the way is over. The distance is checked too, so one
            // that gave up far from its end would not pass.
            Assert.True(follower.curPoint == null, $"It circles {end}");
            Assert.InRange(Vector3.Distance(follower.Object.Position, end), 0, 3.5f);
        }
    }

    [Fact]
    public void StoppingPutsAFollowerBackAtItsStart()
    {
        var follower = AddFollower(new(0, 0, 20));
        follower.Play();
        Step(60);
        Assert.True(follower.playing);
        // Halfway to the first waypoint, so the follower is clearly under way when it is stopped.
        Assert.Equal(5, follower.Object.Position.Z, 2);

        follower.Stop();
        Assert.False(follower.playing);
        Assert.Equal(Vector3.Zero, follower.Object.Position);
    }

    /// <summary>It walks ten units straight ahead, and from there to the end.</summary>
    private static WaypointFollower AddFollower(Vector3 end)
    {
        // The last point is made first because the one before it refers to it through next.
        var last = new SceneObject { LocalPosition = end }.Add<Waypoint>();
        var first = new SceneObject { LocalPosition = new(0, 0, 10) }.Add(new Waypoint { next = last });
        return Scenes.Add(new SceneObject()).Add(new WaypointFollower { startPoint = first });
    }
}
