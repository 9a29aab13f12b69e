using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>
/// A point of view for the main camera. Of all that are enabled, the one with the highest priority places the scene's camera, if that has a
/// <see cref="CameraRig"/>. It stands where its offset puts it from what it follows, looks at its group, and steps back until
/// the whole group fits in.
/// </summary>
public sealed class VirtualCamera : Component
{
    private Vector3 _eye;
    private Quaternion _turn;
    private long? _placedInFrame;

    public int Priority { get; set; }

    public float FieldOfView { get; set; } = 40;

    /// <summary>Null: it stands where its own object is.</summary>
    public SceneObject? Follow { get; set; }

    /// <summary>From what it follows, along the axes of that: behind it z is below 0.</summary>
    public Vector3 Offset { get; set; }

    /// <summary>Null: it looks in the direction of what it follows.</summary>
    public TargetGroup? LookAt { get; set; }

    /// <summary>How far beside the group's centre it looks, along the axes of what it follows.</summary>
    public Vector3 LookOffset { get; set; }

    /// <summary>
    /// Seconds in which it covers two thirds of the distance to its target position; 0 for at once. Noise is never damped.
    /// </summary>
    public float Damping { get; set; }

    /// <summary>Moves it to its target position in the next frame, without damping.</summary>
    public void Cut() => _placedInFrame = null;

    internal void Place(Camera camera)
    {
        var stand = Follow.IsNullOrDestroyed() ? Object : Follow;
        var turn = stand.Rotation;
        var eye = stand.Position + Vector3.Transform(Offset, stand.Rotation);
        if (!LookAt.IsNullOrDestroyed())
        {
            turn = MathX.LookRotation(LookAt.Centre + Vector3.Transform(LookOffset, turn) - eye, Vector3.UnitY);
            eye -= Vector3.Transform(Vector3.UnitZ, turn) * GetStepBack(LookAt, eye, turn, camera.Aspect);
        }
        if (Damping > 0 && _placedInFrame == Clock.FrameCount - 1)
        {
            var share = 1 - MathF.Exp(-Clock.FrameTime / Damping);
            eye = Vector3.Lerp(_eye, eye, share);
            turn = Quaternion.Slerp(_turn, turn, share);
        }
        _eye = eye;
        _turn = turn;
        _placedInFrame = Clock.FrameCount;
        if (Object.Get<CameraNoise>() is { IsActiveAndEnabled: true, Amplitude: not 0 } noise)
        {
            eye = eye + Vector3.Transform(noise.Shift, turn);
            turn = turn * noise.Tilt;
        }
        camera.Object.Position = eye;
        camera.Object.Rotation = turn;
        camera.FieldOfView = FieldOfView;
    }

    /// <summary>How far the camera must step back for every sphere of the group to fit into the picture.</summary>
    private float GetStepBack(TargetGroup group, Vector3 eye, Quaternion turn, float aspect)
    {
        var height = MathF.Tan(FieldOfView * MathF.PI / 360);
        var width = MathF.Tan(FieldOfView * MathF.PI / 360) * aspect;
        var back = 0f;
        var toCamera = Quaternion.Conjugate(turn);
        foreach (var member in group.Members)
        {
            if (member.Target.IsDestroyed)
                continue;
            var place = Vector3.Transform(member.Target.Position - eye, toCamera);
            back = Math.Max(back, Math.Max(GetLack(MathF.Abs(place.X), width), GetLack(MathF.Abs(place.Y), height)));

            float GetLack(float aside, float slope) => (aside + member.Radius * MathF.Sqrt(1 + slope * slope)) / slope - place.Z;
        }
        return back;
    }
}
