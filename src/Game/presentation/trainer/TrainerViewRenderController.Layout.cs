using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

public partial class TrainerViewRenderController
{
    /// <summary>Trainers stand in a row below the monsters' previews, so far apart that no camera sees a neighbour.</summary>
    private const float Spacing = 20;
    private const int Places = 64;

    /// <summary>Metres that the camera spans from the lower to the upper edge.</summary>
    private const float Span = 2.25f;

    /// <summary>Drawn twice as large as it is shown, the ink's lines come out smooth.</summary>
    private const int Oversampling = 2;

    private static readonly Vector3 Eye = new(0, 1.9f, 7);

    private static int _nextPlace;

    /// <summary>Builds a preview that waits for <see cref="Show"/>. It belongs into the world, not below a canvas.</summary>
    /// <param name="avatar">The template under <see cref="TrainerAssets.Avatar"/>.</param>
    /// <param name="width">Reference pixels at which the picture is shown, like the height.</param>
    public static SceneObject Build(out TrainerViewRenderController preview, Template avatar, int width, int height)
    {
        const int layer = MonsterViewRenderController.Layer;
        var pivot = new SceneObject("Pivot") { Layer = layer, LocalRotation = MathX.AngleAxis(-18, Vector3.UnitY) };
        var target = new RenderTarget("TrainerPreview", width * Oversampling, height * Oversampling);
        var camera = new Camera { Enabled = false, FieldOfView = 18.3f, Layers = 1 << layer, Target = target };
        var ink = new Material("Ink");
        ink.Set("_Metre", target.Texture.Height / Span);
        preview = new()
        {
            trainerBaseTemplate = avatar,
            _trainerViewPivot = pivot,
            _camera = camera,
        };
        _nextPlace = (_nextPlace + 1) % Places;
        return new("TrainerPreview")
        {
            LocalPosition = new(Spacing * _nextPlace, -Spacing, 0),
            Components = [preview],
            Children =
            [
                pivot,
                new("Camera")
                {
                    LocalPosition = Eye,
                    LocalRotation = MathX.LookRotation(Vector3.UnitY - Eye, Vector3.UnitY),
                    Components = [camera, new RenderToMaterial { mat = ink }],
                },
            ],
        };
    }
}
