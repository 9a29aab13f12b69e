/*
 * Rebuilds a strip of triangles on each camera callback, so that the band follows both objects and
 * the camera. Build ties the component's mesh to the renderer beside it; OnCamera then walks from
 * one end to the other, with GetWidth giving the thickness at each point and AddPair joining its
 * two vertices to the pair before.
 */
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// Draws a throbbing band between two objects on the floor, at the height of a monster's middle and turned to the camera.
/// </summary>
public sealed class BeamRibbon : Component
{
    private const int Segments = 48;
    private const float GrowTime = 0.12f;

    /// <summary>Units before each monster's middle at which the band ends.</summary>
    private const float Gap = 0.8f;
    private const float Throbs = 3;
    private const float ThrobSpeed = 30;

    private readonly Mesh _mesh = new();
    private SceneObject _start;
    private SceneObject _end;
    private float _width;
    private float _age;

    public static SceneObject Build(SceneObject start, SceneObject end, Texture? picture, Color color, float width)
    {
        var ribbon = new BeamRibbon { _start = start, _end = end, _width = width };
        return new("Ribbon") { Components = [ribbon, new MeshRenderer { Mesh = ribbon._mesh, Texture = picture, Color = color }] };
    }

    protected override void OnEnable() => _age = 0;

    protected override void OnCamera()
    {
        _age += Clock.FrameTime;
        _mesh.Clear();
        if (Camera.Main is not { Object: var camera })
            return;
        var way = MathX.Normalize(_end.Position - _start.Position);
        var lift = Vector3.UnitY * Arena.MonsterCentre;
        var from = _start.Position + lift + way * Gap;
        // The far end shoots out from the near one: at an age of 0.06 it is halfway.
        var to = MathX.Lerp(from, _end.Position + lift - way * Gap, _age / GrowTime);
        for (var i = 0; i <= Segments; i++)
        {
            var share = (float)i / Segments;
            var centre = Vector3.Lerp(from, to, share);
            // Perpendicular to both the band and the line of sight, which turns the band's breadth
            // to the camera.
            var across = MathX.Normalize(Vector3.Cross(centre - camera.Position, way));
            AddPair(centre, across * GetWidth(share) / 2);
        }
    }

    private float GetWidth(float share)
    {
        // The ends run to a point: 0 at share 0, 0.5 at 1/48, and full width from 1/12 inwards.
        var taper = Math.Min(1, MathF.Sqrt(Math.Min(share, 1 - share) * 12));
        return _width * taper * (1 + 0.1f * MathF.Sin(share * Throbs * MathF.Tau - _age * ThrobSpeed));
    }

    private void AddPair(Vector3 centre, Vector3 halfWidth)
    {
        // Indices restart at 0 after Clear, so 0 marks the first pair, which has none before it to
        // join. The second pair, 2 and 3, makes triangles 0-1-3 and 3-2-0.
        var first = _mesh.Add(new(Object.ToLocal(centre - halfWidth), Color32.White, new(0.5f, 0)));
        _mesh.Add(new(Object.ToLocal(centre + halfWidth), Color32.White, new(0.5f, 1)));
        if (first == 0)
            return;
        _mesh.AddTriangle(first - 2, first - 1, first + 1);
        _mesh.AddTriangle(first + 1, first, first - 2);
    }
}
