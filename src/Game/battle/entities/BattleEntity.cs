using System.Numerics;
using MonsterFive.Engine;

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

    /// <summary>Heights of the arena's floor and ceiling, and how far its back walls are from the middle. All arenas are alike.</summary>
    public const float GroundY = -0.2f;
    public const float CeilingY = 100;
    public const float BackWallZ = 17;

    /// <summary>Stands among touched shapes for the edge of the arena.</summary>
    public const int NoEntity = -1;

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

    /// <summary>Shapes that it touches, by id. Clients are only told when a contact begins, so a shape may be listed twice there.</summary>
    public readonly List<int> currentlyCollidingEntities = [];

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

    public static BattleEntity Create(CollisionMethod method) => method switch
    {
        CollisionMethod.SPHERE => new SphereEntity(),
        CollisionMethod.CAPSULE => new CapsuleEntity(),
        CollisionMethod.BOX => new BoxEntity(),
        _ => throw new InvalidDataException($"There is no shape {(int)method}"),
    };

    public abstract CollisionMethod GetCollisionMethod();

    /// <summary>Whether the shapes overlap now. Who may collide with whom is asked elsewhere.</summary>
    public abstract bool CollidesWith(BattleEntity other);

    /// <summary>Whether it touches an edge of the arena that <see cref="boundaryCollisionFlags"/> names.</summary>
    public abstract bool CollidesWithBoundaries();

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

    public bool WasCollidingWith(int entityId) => currentlyCollidingEntities.Contains(entityId);

    public void ClearCollisionWith(int entityId) => currentlyCollidingEntities.Remove(entityId);

    /// <summary>Tells this shape that it has begun to touch another one, or the edge of the arena.</summary>
    public void CollisionEnter(BattleEntity? other, Vector3 collisionPoint)
    {
        currentlyCollidingEntities.Add(other?.id ?? NoEntity);
        if (other != this)
            CollisionEntered?.Invoke(this, other, collisionPoint);
    }

    public void CollisionExit(BattleEntity? other)
    {
        currentlyCollidingEntities.Remove(other?.id ?? NoEntity);
        if (other != this)
            CollisionExited?.Invoke(this, other);
    }

    /// <summary>Takes the result of a test and reports only changes.</summary>
    public void NotifyCollision(BattleEntity? other, bool isColliding)
    {
        var was = WasCollidingWith(other?.id ?? NoEntity);
        if (!was && isColliding)
            CollisionEnter(other, Position);
        else if (was && !isColliding)
            CollisionExit(other);
    }

    /// <summary>Takes place and shape from the copy that a message has brought.</summary>
    public void UpdateWithNetworkMessage(BattleEntity message)
    {
        TakeShape(message);
        _position = message._position;
    }

    /// <summary>Takes the size of another shape of the same kind.</summary>
    public void TakeShape(BattleEntity other)
    {
        if (other.GetCollisionMethod() != GetCollisionMethod())
            throw new InvalidDataException($"Entity {id} is a {GetCollisionMethod()} and cannot become a {other.GetCollisionMethod()}");
        CopyShape(other);
    }

    public void TriggerOnDestroyed() => OnDestroyed?.Invoke();

    /// <summary>Drops all listeners.</summary>
    public void Destroy()
    {
        CollisionEntered = null;
        CollisionExited = null;
        OnDestroyed = null;
    }

    /// <summary>All but the kind of shape, which decides what follows.</summary>
    internal void ExchangeFields(IArchive archive)
    {
        archive.Int(ref id);
        archive.UInt(ref battleId);
        archive.Vector(ref _position);
        archive.Enum(ref collisionType);
        archive.Bool(ref _collisionsEnabled);
        ExchangeShape(archive);
    }

    /// <summary>Where it is and how large, for one whose other fields are known.</summary>
    internal void ExchangePlace(IArchive archive)
    {
        archive.Int(ref id);
        archive.Vector(ref _position);
        ExchangeShape(archive);
    }

    internal abstract void ExchangeShape(IArchive archive);

    protected abstract void CopyShape(BattleEntity other);

    protected bool SphereCollidesWithBoundaries(Vector3 centre, float radius) =>
        HasBoundaryCollisionFlag(BoundaryCollisionFlags.Ground) && centre.Y - radius <= GroundY
        || HasBoundaryCollisionFlag(BoundaryCollisionFlags.Ceil) && centre.Y + radius >= CeilingY
        || HasBoundaryCollisionFlag(BoundaryCollisionFlags.BackWalls) && MathF.Abs(centre.Z) + radius >= BackWallZ;

    protected void Set(ref float field, float value)
    {
        if (field != value)
            MarkChanged();
        field = value;
    }

    protected void MarkChanged() => isDirty_Network = isDirty_Physics = true;
}
