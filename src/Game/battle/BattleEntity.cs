using System.Numerics;

namespace MonsterFive;

/// <summary>
/// A simple shape in the battle world: x across the arena, y up, z from side to side. The server moves and tests the shapes,
/// clients keep copies.
/// </summary>
public abstract class BattleEntity
{
    public enum CollisionType
    {
        MONSTER,
        PROJECTILE,
        GIZMO,
    }

    public enum CollisionMethod
    {
        SPHERE,
        CAPSULE,
        BOX,
    }

    /// <summary>Edges of the arena. Nothing tests the side walls.</summary>
    [Flags]
    public enum BoundaryCollisionFlags : uint
    {
        None = 0,
        Ground = 1,
        Ceil = 2,
        SideWalls = 4,
        BackWalls = 8,
    }

    /// <summary>The key of every look-up.</summary>
    public int id;
    public uint battleId;
    public CollisionType collisionType;
    public BoundaryCollisionFlags boundaryCollisionFlags =
        BoundaryCollisionFlags.Ground | BoundaryCollisionFlags.Ceil | BoundaryCollisionFlags.SideWalls | BoundaryCollisionFlags.BackWalls;

    /// <summary>The monster, projectile or beam that the shape belongs to.</summary>
    public ICollideable? collideable;
    public bool isDestroyed;

    /// <summary>It has changed since it was last sent.</summary>
    public bool isDirty_Network = true;

    /// <summary>It has moved or grown since it was last tested.</summary>
    public bool isDirty_Physics = true;
    public Vector3 positionAtFrameBeginning;

    /// <summary>Shapes that it passes through, by id.</summary>
    public readonly List<int> ignoreCollisionIds = [];

    private Vector3 _position;
    private bool _collisionsEnabled = true;

    /// <summary>This shape, the other one or null for the arena's edge, and where they met.</summary>
    public event Action<BattleEntity, BattleEntity?, Vector3>? CollisionEntered;

    public event Action<BattleEntity, BattleEntity?>? CollisionExited;

    public event Action? OnDestroyed;

    /// <summary>The centre; of a capsule, the centre of its first sphere.</summary>
    public Vector3 Position
    {
        get => _position;
        set
        {
            _position = value;
            MarkChanged();
        }
    }

    public bool CollisionsEnabled
    {
        get => _collisionsEnabled;
        set
        {
            _collisionsEnabled = value;
            isDirty_Network = true;
        }
    }

    public abstract CollisionMethod GetCollisionMethod();

    /// <summary>Along x.</summary>
    public abstract float GetWidth();

    /// <summary>Along y.</summary>
    public abstract float GetHeight();

    /// <summary>Along z.</summary>
    public abstract float GetDepth();

    public void SetBoundaryCollisionFlag(BoundaryCollisionFlags flags) => boundaryCollisionFlags |= flags;

    public void RemoveBoundaryCollisionFlag(BoundaryCollisionFlags flags) => boundaryCollisionFlags &= ~flags;

    public bool HasBoundaryCollisionFlag(BoundaryCollisionFlags flags) => (boundaryCollisionFlags & flags) == flags;

    public bool CanCollideWith(BattleEntity? entity, IScaledDef? battleEffectorData) =>
        collideable?.CanCollideWith(entity, battleEffectorData) ?? true;

    public void TriggerOnDestroyed() => OnDestroyed?.Invoke();

    /// <summary>Drops all listeners.</summary>
    public void Destroy() => (CollisionEntered, CollisionExited, OnDestroyed) = (null, null, null);

    protected void Set(ref float field, float value)
    {
        if (field != value)
            MarkChanged();
        field = value;
    }

    protected void MarkChanged() => isDirty_Network = isDirty_Physics = true;
}
