/*
 * Builds a stage on the third arena theme and adds moving scenery around it. The stage comes
 * first, because the distortion goes on its camera and the crowd is sorted by its Slot 0. The
 * waypoints are linked into a ring before the walker gets the first of them, and everything ends
 * up under one root object.
 */
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive.Workshop;

/// <summary>An arena with a crowd, a monster on patrol, and heat haze.</summary>
internal static class DecorationPage
{
    /// <summary>
    /// Corners in walking order. BuildWalker also relies on the last one being the neighbour of the
    /// first.
    /// </summary>
    private static readonly Vector3[] Round = [new(5, 0, 3), new(5, 0, 11), new(-4, 0, 11), new(-4, 0, 3)];

    [Entry("Arenas", "Decoration", Seconds = 3)]
    public static SceneObject Build()
    {
        var stage = Stage.Build(ArenaTheme.All[2], own: 8, other: 3);
        stage.Find("Main Camera")!.Add(new DistortRenderer());
        var waypoints = Round.Select(place => new SceneObject("Waypoint") { LocalPosition = place }.Add<Waypoint>()).ToArray();
        // The remainder closes the ring: for the last of four waypoints, (3 + 1) % 4 is 0.
        for (var i = 0; i < waypoints.Length; i++)
            waypoints[i].next = waypoints[(i + 1) % waypoints.Length];
        return new("Decoration")
        {
            Children =
            [
                stage,
                BuildCrowd(stage.Find("Slot 0")!),
                BuildWalker(waypoints[0]),
                .. waypoints.Select(waypoint => waypoint.Object),
            ],
        };
    }

    private static SceneObject BuildCrowd(SceneObject viewer)
    {
        // The bounds hold 34 / 1.7 = 20 spacings across and 3 / 3 = 1 in depth.
        var crowd = new CrowdGenerator
        {
            bounds = new(Vector3.Zero, new(34, 0, 3)),
            spacing = new(1.7f, 0, 3),
            randomness = new(0.3f, 0, 0.9f),
            SortTransform = viewer,
        };
        var item = new SceneObject("Crowd")
        {
            LocalPosition = new(-4, 0, 13.5f),
            LocalRotation = MathX.AngleAxis(180, Vector3.UnitY),
            Components = [new MeshRenderer { Material = CrowdMaterial.Build(ArenaTheme.All[2].Ground.WithAlpha(0.25f)) }, crowd],
        };
        // Runs only after the crowd component sits on its object beside the MeshRenderer.
        crowd.Generate(recreate: true);
        return item;
    }

    /// <summary>
    /// Starts at (-3, 0, 3), one unit from the last corner on the edge towards (5, 0, 3), the first
    /// waypoint and its start point.
    /// </summary>
    private static SceneObject BuildWalker(Waypoint start) => new("Walker")
    {
        LocalPosition = Round[^1] + Vector3.UnitX,
        LocalRotation = MathX.AngleAxis(90, Vector3.UnitY),
        Components = [new WaypointFollower { speed = 2, turnSpeed = 2, startPoint = start }],
        Children = [Stage.BuildMonster(5, "front").With(new SnapToGround())],
    };
}
