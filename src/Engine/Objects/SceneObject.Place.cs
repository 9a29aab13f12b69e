using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>The position, rotation and scale of an object. Forward is +z, up is +y.</summary>
public partial class SceneObject
{
    private Vector3 _localPosition;
    private Quaternion _localRotation = Quaternion.Identity;
    private Vector3 _localScale = Vector3.One;
    private Matrix4x4 _worldMatrix;
    private bool _moved = true;

    public Vector3 LocalPosition
    {
        get => _localPosition;
        set
        {
            if (IsDestroyed)
                return;
            _localPosition = value;
            MarkMoved();
            OnMoved();
        }
    }

    public Quaternion LocalRotation
    {
        get => _localRotation;
        set
        {
            if (IsDestroyed)
                return;
            _localRotation = value;
            MarkMoved();
        }
    }

    public Vector3 LocalScale
    {
        get => _localScale;
        set
        {
            if (IsDestroyed)
                return;
            _localScale = value;
            MarkMoved();
        }
    }

    public Vector3 Position
    {
        get => WorldMatrix.Translation;
        set => LocalPosition = Parent == null ? value : Parent.ToLocal(value);
    }

    public Quaternion Rotation
    {
        get => Parent == null ? _localRotation : Parent.Rotation * _localRotation;
        set => LocalRotation = Parent == null ? value : Quaternion.Inverse(Parent.Rotation) * value;
    }

    /// <summary>The scales from the root down to here, multiplied.</summary>
    public Vector3 WorldScale => Parent == null ? _localScale : Parent.WorldScale * _localScale;

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);

    /// <summary>From local to world space, for row vectors.</summary>
    public Matrix4x4 WorldMatrix
    {
        get
        {
            if (!_moved)
                return _worldMatrix;
            _worldMatrix = Matrix4x4.CreateScale(_localScale) * Matrix4x4.CreateFromQuaternion(_localRotation);
            _worldMatrix.Translation = _localPosition;
            if (Parent != null)
                _worldMatrix *= Parent.WorldMatrix;
            _moved = false;
            return _worldMatrix;
        }
    }

    public Vector3 ToWorld(Vector3 localPoint) => Vector3.Transform(localPoint, WorldMatrix);

    /// <summary>From world to local space. Under a scale of zero every point is the origin.</summary>
    public Vector3 ToLocal(Vector3 worldPoint) =>
        Matrix4x4.Invert(WorldMatrix, out var inverse) ? Vector3.Transform(worldPoint, inverse) : Vector3.Zero;

    public Vector3 ToWorldVector(Vector3 local) => Vector3.TransformNormal(local, WorldMatrix);

    /// <summary>The local position was set from outside.</summary>
    protected virtual void OnMoved() { }

    /// <summary>Moves the object without <see cref="OnMoved"/>, for a subclass that computes its place itself.</summary>
    protected void PlaceAt(Vector3 localPosition)
    {
        _localPosition = localPosition;
        MarkMoved();
    }

    private void MarkMoved()
    {
        // Whatever lies below an object that has moved is marked already.
        if (_moved)
            return;
        _moved = true;
        foreach (var child in _children)
            child.MarkMoved();
    }
}
