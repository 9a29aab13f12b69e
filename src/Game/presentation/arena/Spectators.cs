/*
 * Turns an ArenaCrowd into meshes and materials under one side of the arena. AddTo first builds a
 * crowd for each stand, then Mix deals the races out over all of them together, and only then come
 * the walkers. The drawing is settled in two steps: CreateMaterial puts up to four races into
 * slots, and the red of a member's corners picks the slot. All places are in the side's own space,
 * so the same code serves both teams.
 */
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Builds those who watch from one side of an arena.</summary>
internal static class Spectators
{
    /// <summary>
    /// Matches the four components of "_Chosen" and the quarters into which Mix divides red, so
    /// these change only together.
    /// </summary>
    private const int MaxRaces = 4;

    private static readonly Vector3 Spacing = new(1.75f, 0, 1);
    /// <summary>
    /// Y stays 0 so that the random shift lifts nobody off the ground.
    /// </summary>
    private static readonly Vector3 Randomness = new(0.15f, 0, 0.3f);

    /// <param name="side">The team that sees them looks along its +z.</param>
    public static void AddTo(SceneObject side, ArenaCrowd crowd)
    {
        foreach (var stand in crowd.Stands)
        {
            // Each stand needs its own material, since "_Turn" differs between left and right.
            var material = CreateMaterial(crowd.Haze, crowd.Races);
            material.Set("_Hop", crowd.Hop);
            // The sign follows WalkerTurn, 1 to the left and -1 to the right, so both halves face
            // the middle: a stand centred at x -9.5 gets -1.
            material.Set("_Turn", MathF.Sign(stand.Centre.X));
            AddCrowd(side, material, stand.Centre, stand.Size);
        }
        // Runs before the walkers exist, as their crowds would otherwise take turns in the queue
        // too.
        Mix(side.GetAllInChildren<CrowdGenerator>(includeInactive: true), crowd.Races.Length);
        if (crowd.Walk is { } walk)
            AddWalkers(side, crowd, walk);
    }

    private static void AddWalkers(SceneObject side, ArenaCrowd crowd, Rect walk)
    {
        Vector2[] corners = [walk.Min, new(walk.Max.X, walk.Y), walk.Max, new(walk.X, walk.Max.Y)];
        // The array matters: a lazy query would create new waypoints each time it is read.
        var way = corners.Select(corner => AddObject(side, "Waypoint", corner).Add<Waypoint>()).ToArray();
        for (var i = 0; i < way.Length; i++)
            way[i].next = way[(i + 1) % way.Length];
        // With a single race all four slots are the same, so the random red that Mix never touches
        // cannot change the drawing. The walkers start at opposite corners and go the same way
        // round.
        AddWalker(side, CreateMaterial(crowd.Haze, [crowd.Races[0]]), way[0]);
        AddWalker(side, CreateMaterial(crowd.Haze, [crowd.Races[^1]]), way[2]);
    }

    private static void AddWalker(SceneObject side, Material material, Waypoint start)
    {
        material.Set("_Hop", 0.04f);
        material.Set("_Waddle", 1);
        // A size of 0.1 gives one column and one row, so exactly one member.
        var drawing = AddCrowd(side, material, new(start.Object.LocalPosition.X, start.Object.LocalPosition.Z), new(0.1f));
        // It already stands at its start, so it heads for the next waypoint, which must be linked
        // by now.
        var walker = new SceneObject("Walker")
        {
            LocalPosition = start.Object.LocalPosition,
            LocalRotation = MathX.LookRotation(start.next!.Object.LocalPosition - start.Object.LocalPosition, Vector3.UnitY),
            Components = [new WaypointFollower { speed = 0.9f, turnSpeed = 3, startPoint = start.next }, new WalkerTurn(material)],
        };
        walker.SetParent(side, keepPlace: false);
        drawing.SetParent(walker);
        // The drawing moves with the walker but does not turn with it; WalkerTurn shows the
        // direction through the material instead.
        drawing.Add<SnapToGround>();
    }

    /// <summary>They look at the fight, and keep doing so however their object is turned afterwards.</summary>
    private static SceneObject AddCrowd(SceneObject side, Material material, Vector2 centre, Vector2 size)
    {
        var item = AddObject(side, "Crowd", centre);
        // Must precede Generate, which writes the object's forward into each corner.
        item.LocalRotation = MathX.AngleAxis(180, Vector3.UnitY);

        // Turned round, the grid begins on the right, so it is moved until its last column stands at the left edge.
        var gridWidth = (MathF.Ceiling(size.X / Spacing.X) - 1) * Spacing.X;
        // Added before Generate, which reuses this renderer and would otherwise add one without
        // the material.
        item.Add(new MeshRenderer { Material = material });
        item.Add(new CrowdGenerator
        {
            bounds = new(new(size.X - gridWidth, 0, 0), new(size.X, 0, size.Y)),
            spacing = Spacing,
            randomness = Randomness,
            SortTransform = side,
        }).Generate(recreate: true);
        return item;
    }

    /// <summary>The races take turns from left to right as the team sees them, so that neighbours differ, also between two rows.</summary>
    private static void Mix(List<CrowdGenerator> crowds, int races)
    {
        // Subtracting the vertex accounts for the crowd's half turn. X / Z then grows from left to
        // right as seen from the camera, whatever the row; every fourth vertex begins a new
        // member.
        var members =
            from crowd in crowds
            let mesh = crowd.Object.Get<MeshRenderer>()!.Mesh!
            from i in Enumerable.Range(0, crowd.n)
            let place = crowd.Object.LocalPosition - mesh.Vertices[4 * i].Position - Arena.CameraPlace
            orderby place.X / place.Z
            select (mesh, first: 4 * i);
        var queue = Enumerable.Range(0, races).Shuffle().ToList();
        foreach (var (mesh, first) in members)
        {
            // With four races, one of the two that have waited longest.
            var drawing = queue[Random.Shared.Next(Math.Max(1, races - 2))];
            queue.Remove(drawing);
            queue.Add(drawing);
            // Red moves into the quarter of its drawing and keeps its old value as variation
            // within it: drawing 2 with red 100 gives (512 + 100) / 4 = 153.
            foreach (ref var corner in mesh.Vertices.Slice(first, 4))
                corner.Color = corner.Color with { R = (byte)((drawing * 256 + corner.Color.R) / MaxRaces) };
        }
    }

    private static SceneObject AddObject(SceneObject side, string name, Vector2 place)
    {
        var item = new SceneObject(name) { LocalPosition = new(place.X, 0, place.Y) };
        item.SetParent(side, keepPlace: false);
        return item;
    }

    private static Material CreateMaterial(Color haze, int[] races)
    {
        var picture = Assets.Get<Texture>("Art/Places/spectators")!;
        var material = new Material("Crowd");
        material.Set("_MainTex", picture);
        material.Set("_Drawings", picture.Width / picture.Height);
        // Fewer races repeat to fill the slots: 10 and 12 give 9, 11, 9, 11, as races count from 1
        // and drawings from 0. The list must not be empty.
        material.Set("_Chosen", new Vector4(GetDrawing(0), GetDrawing(1), GetDrawing(2), GetDrawing(3)));
        material.Set("_Haze", haze);
        return material;

        int GetDrawing(int i) => races[i % races.Length] - 1;
    }
}
