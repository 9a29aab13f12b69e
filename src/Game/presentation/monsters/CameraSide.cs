using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>From which side a camera sees something, judged on the floor's plane.</summary>
internal readonly struct CameraSide
{
    private readonly Vector2 _direction;
    private readonly float _facing;

    public CameraSide(SceneObject camera, Vector3 position, Vector3 forward)
    {
        var sight = position - camera.Position;
        _direction = MathX.Normalize(new Vector2(sight.X, sight.Z));
        _facing = Vector2.Dot(new(forward.X, forward.Z), _direction);
    }

    /// <summary>Exactly from the side it is neither the front nor the back.</summary>
    public bool IsFront => _facing < 0;

    public bool IsBack => _facing > 0;

    /// <summary>Whether a drawing must be mirrored to look at the opponent.</summary>
    public bool IsFlipped => (_direction.X < 0) == (_direction.Y < 0);
}
