using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

public partial class MonsterViewRenderController
{
    /// <summary>The layer of all previews, which a main camera in the same scene leaves out.</summary>
    public const int Layer = 5;

    /// <summary>Previews stand in a row, so far apart that no camera sees its neighbour's monster.</summary>
    private const float Spacing = 20;
    private const int Places = 64;

    private static int _nextPlace;

    /// <summary>Builds a preview with its camera on. It belongs into the world, not below a canvas.</summary>
    /// <param name="size">Pixels of its square picture; the drawing fills two thirds, the rest is room for its motion.</param>
    public static SceneObject Build(out MonsterViewRenderController preview, int size = 800)
    {
        var pivot = new SceneObject("Pivot");
        var camera = new Camera { Layers = 1 << Layer, Target = new RenderTarget("MonsterPreview", size, size) };
        preview = new()
        {
            fov_Offset = 12,
            _monsterViewPivot = pivot,
            _camera = camera,
        };
        _nextPlace = (_nextPlace + 1) % Places;
        return new("MonsterPreview")
        {
            LocalPosition = Vector3.UnitX * Spacing * _nextPlace,
            Components = [preview],
            Children = [pivot, new("Camera") { LocalPosition = new(0, Arena.MonsterCentre, -6), Components = [camera] }],
        };
    }
}
