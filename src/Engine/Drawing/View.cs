using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>
/// The view-projection matrices. Space is left-handed: looking along +z, +x is on the right and +y up.
/// </summary>
public static class View
{
    /// <summary>The interface: reference pixels from the lower left.</summary>
    public static readonly Matrix4x4 Canvas = Flat(Screen.Rect);

    /// <summary>Orthographic: the area fills the picture.</summary>
    public static Matrix4x4 Flat(Rect area) => new(
        2 / area.Width, 0, 0, 0,
        0, 2 / area.Height, 0, 0,
        0, 0, 0, 0,
        -2 * area.X / area.Width - 1, -2 * area.Y / area.Height - 1, 0, 1);

    /// <summary>Perspective.</summary>
    /// <param name="fieldOfView">Degrees from the lower to the upper edge.</param>
    /// <param name="aspect">Width of the picture by its height.</param>
    public static Matrix4x4 Camera(
        Vector3 position, Vector3 forward, Vector3 up, float fieldOfView, float aspect, float near = 0.1f, float far = 1000)
    {
        var look = Matrix4x4.CreateLookAtLeftHanded(position, position + forward, up);
        var height = 1 / MathF.Tan(fieldOfView * MathF.PI / 360);
        return look * new Matrix4x4(
            height / aspect, 0, 0, 0,
            0, height, 0, 0,
            0, 0, (far + near) / (far - near), 1,
            0, 0, -2 * far * near / (far - near), 0);
    }

    /// <summary>Projects a point to its share of the picture from the lower left; z is above 0 in front of the camera.</summary>
    public static Vector3 Project(Vector3 place, in Matrix4x4 view)
    {
        var point = Vector4.Transform(place, view);
        return new((point.X / point.W + 1) / 2, (point.Y / point.W + 1) / 2, point.W);
    }
}
