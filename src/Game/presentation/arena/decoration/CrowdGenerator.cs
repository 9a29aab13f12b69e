using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Spectators on a grid as one mesh. All corners of a member lie at its feet; the shader "Crowd" unfolds them.</summary>
public class CrowdGenerator : Component
{
    /// <summary>Members in the mesh that was built last.</summary>
    public int n = 1;
    public Vector3 spacing = Vector3.One;
    public Vector3 randomness;
    public Bounds bounds;

    private readonly List<Vector3> _points = [];

    /// <summary>Members are drawn back to front as seen from here.</summary>
    public required SceneObject SortTransform { get; init; }

    /// <summary>A grid that never ends or fits no mesh is refused, and the crowd stays as it was.</summary>
    public void Generate(bool recreate)
    {
        if (recreate && !PlaceMembers())
            return;
        _points.Sort(SortUsingTransform);
        n = _points.Count;
        Object.GetOrAdd<MeshRenderer>().Mesh = BuildMesh();
    }

    public void Sort() => Generate(recreate: false);

    public Vector3 RandomPointInBounds(Bounds area) =>
        (area.Min + area.Size * new Vector3(Random.Shared.NextSingle(), Random.Shared.NextSingle(), Random.Shared.NextSingle())) * spacing;

    public int SortUsingTransform(Vector3 a, Vector3 b)
    {
        var eye = Object.ToLocal(SortTransform.Position);
        return Vector3.DistanceSquared(b, eye).CompareTo(Vector3.DistanceSquared(a, eye));
    }

    private bool PlaceMembers()
    {
        if (spacing is not { X: > 0, Z: > 0 })
        {
            Log.Error("[CrowdGenerator] the spacing of {0} must be above 0", Object.Name);
            return false;
        }
        var columns = MathF.Ceiling(bounds.Size.X / spacing.X);
        var rows = MathF.Ceiling(bounds.Size.Z / spacing.Z);
        if (columns * rows > Mesh.MaxQuads)
        {
            Log.Error("[CrowdGenerator] {0} would have more than {1} members", Object.Name, Mesh.MaxQuads);
            return false;
        }
        _points.Clear();
        for (var row = 0; row < rows && columns > 0; row++)
        {
            for (var column = 0; column < columns; column++)
            {
                var seat = new Vector3(bounds.Min.X + column * spacing.X, 0, bounds.Min.Z + row * spacing.Z);
                _points.Add(seat + randomness * MathX.RandomInSphere());
            }
        }
        return true;
    }

    /// <summary>Red chooses a member's drawing and green its rhythm.</summary>
    private Mesh BuildMesh()
    {
        var mesh = new Mesh();
        var facing = MathX.Normalize(new Vector2(Object.Forward.X, Object.Forward.Z));
        foreach (var point in _points)
        {
            var first = mesh.VertexCount;
            Color32 color = new Color(Random.Shared.NextSingle(), Random.Shared.NextSingle(), 0);
            for (var corner = 0; corner < 4; corner++)
                mesh.Add(new(point, color, new Vector2(corner % 2, corner / 2), facing));
            mesh.AddTriangle(first, first + 2, first + 1);
            mesh.AddTriangle(first + 2, first + 3, first + 1);
        }
        return mesh;
    }
}
