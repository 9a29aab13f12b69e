using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

public class DecorationTests : GameTest
{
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

        var corners = crowd.Object.Get<MeshRenderer>()?.Mesh!.Vertices.ToArray() ?? [];
        var distances = corners.Select(corner => Vector3.DistanceSquared(corner.Position, eye.Position)).ToList();
        Assert.Equal(4 * members, corners.Length);
        Assert.Equal(distances.OrderDescending(), distances);
        Assert.Equal(isRefused, Logged.Any(line => line.Contains("CrowdGenerator")));
    }

    [Theory]
    [InlineData(0, 20)]
    [InlineData(2, 10)]
    [InlineData(2, 8)]
    public void AFollowerEndsItsWayWhateverTheCorner(float x, float z)
    {
        var last = new SceneObject { LocalPosition = new(x, 0, z) }.Add<Waypoint>();
        var first = new SceneObject { LocalPosition = new(0, 0, 10) }.Add(new Waypoint { next = last });
        var follower = Scenes.Add(new SceneObject()).Add(new WaypointFollower { startPoint = first });
        Step(900);

        Assert.Null(follower.curPoint);
        Assert.InRange(Vector3.Distance(follower.Object.Position, last.Object.Position), 0, 3.5f);
        follower.Stop();
        Assert.Equal(Vector3.Zero, follower.Object.Position);
    }
}
