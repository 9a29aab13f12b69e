using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// A client's copies of all shapes in its battle, by id. On the server monsters and projectiles hold their shapes themselves.
/// </summary>
public static class BattleEntitySystem
{
    private static readonly Dictionary<int, BattleEntity> ById = [];

    public static IReadOnlyCollection<BattleEntity> entities => ById.Values;

    /// <summary>Forgets all shapes, before every battle.</summary>
    public static void Initilalize() => ById.Clear();

    public static BattleEntity? Find(int id) => ById.GetValueOrDefault(id);

    /// <summary>The known shape with the same id, or this one, which is known from now on.</summary>
    public static BattleEntity FindOrAdd(BattleEntity entity) => ById.TryAdd(entity.id, entity) ? entity : ById[entity.id];

    /// <summary>Forgets one shape. Whoever holds it may still read it.</summary>
    public static void Remove(int id) => ById.Remove(id);

    /// <summary>Handles <see cref="EntityMessageCode.Updated"/>.</summary>
    public static void OnEntityUpdated(PacketReader message)
    {
        var start = message.Position;
        var copy = BattleEntityMessage.DeserializeTemporary(message);
        if (Find(copy.id) is { } known)
        {
            known.UpdateWithNetworkMessage(copy);
            return;
        }
        Log.Warning("OnEntityUpdated: Entity with id {0} not found. Creating a new one", copy.id);
        message.Position = start;
        FindOrAdd(BattleEntityMessage.Deserialize(message));
    }

    /// <summary>Handles <see cref="EntityMessageCode.Destroyed"/>.</summary>
    public static void OnEntityDestroyed(PacketReader message)
    {
        var id = BattleEntityMessage.Deserialize(message).id;
        if (Find(id) is not { } entity)
        {
            Log.Warning("OnEntityDestroyed: Entity with id {0} not found", id);
            return;
        }
        Remove(id);
        entity.isDestroyed = true;
        entity.TriggerOnDestroyed();
    }

    /// <summary>Handles <see cref="EntityMessageCode.CollisionEnter"/>. Only the first of the two shapes is told.</summary>
    public static void OnEntityCollided(PacketReader message)
    {
        var contact = CollisionMessage.Deserialize(message);
        if (Find(contact.entity1) is not { } entity)
        {
            Log.Error("OnEntityCollided: Entity1 {0} not found", contact.entity1);
            return;
        }
        var other = Find(contact.entity2);
        if (other == null && contact.entity2 != BattleEntity.NoEntity)
            Log.Error("OnEntityCollided: Entity2 {0} not found", contact.entity2);
        entity.CollisionEnter(other, contact.position);
    }
}
