using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>
/// Looks along its object's +z. One without a target is the scene's main camera and fills the screen below all canvases; the
/// others are previews, drawn before it.
/// </summary>
public sealed class Camera : Component
{
    private RenderTarget? _unfiltered;

    /// <summary>Degrees from the lower to the upper edge.</summary>
    public float FieldOfView { get; set; } = 40;

    /// <summary>A bit mask of the layers that it sees.</summary>
    public int Layers { get; set; } = -1;

    /// <summary>May be exchanged at any time.</summary>
    public RenderTarget? Target { get; set; }

    /// <summary>The background.</summary>
    public Color ClearColor { get; set; } = Color.Clear;

    /// <summary>What it sees is drawn through this material. The canvases are not.</summary>
    public Material? Filter { get; set; }

    /// <summary>The active camera that fills the screen.</summary>
    public static Camera? Main
    {
        get
        {
            foreach (var component in TypeRegistry.Of(typeof(Camera)))
            {
                if (component is Camera { IsActiveAndEnabled: true, Target: null } camera)
                    return camera;
            }
            return null;
        }
    }

    /// <summary>Width of its picture by the height.</summary>
    internal float Aspect => Target is { Texture: var picture } ? (float)picture.Width / picture.Height : Screen.Width / Screen.Height;

    internal Matrix4x4 Matrix => View.Camera(Object.Position, Object.Forward, Object.Up, FieldOfView, Aspect);

    /// <summary>Projects a point of the world to reference pixels; z is its distance ahead, below 0 behind the camera.</summary>
    public Vector3 ToScreenPoint(Vector3 place)
    {
        var point = View.Project(place, Matrix);
        return new(point.X * Screen.Width, point.Y * Screen.Height, point.Z);
    }

    internal bool Sees(int layer) => (Layers & 1 << layer) != 0;

    /// <summary>The target that holds its picture before the filter.</summary>
    internal RenderTarget GetUnfiltered(int width, int height)
    {
        if (_unfiltered != null && _unfiltered.Texture.Width == width && _unfiltered.Texture.Height == height)
            return _unfiltered;
        _unfiltered?.Dispose();
        return _unfiltered = new("Unfiltered", width, height);
    }

    protected override void OnDestroy() => _unfiltered?.Dispose();
}
