using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A whole shape, sent when it comes, changes or goes.</summary>
public static class BattleEntityMessage
{
    /// <summary>One shape of each kind, for <see cref="DeserializeTemporary"/>.</summary>
    private static readonly Dictionary<BattleEntity.CollisionMethod, BattleEntity> Temporaries = [];

    public static void Serialize(PacketWriter writer, BattleEntity entity)
    {
        writer.WriteInt((int)entity.GetCollisionMethod());
        entity.ExchangeFields(writer);
    }

    /// <summary>Gives a copy, which nobody knows yet.</summary>
    public static BattleEntity Deserialize(PacketReader reader) =>
        Read(reader, BattleEntity.Create((BattleEntity.CollisionMethod)reader.ReadInt()));

    /// <summary>
    /// Gives a copy that the next call overwrites. A running monster sends one with every step, so this allocates nothing.
    /// </summary>
    public static BattleEntity DeserializeTemporary(PacketReader reader)
    {
        var method = (BattleEntity.CollisionMethod)reader.ReadInt();
        if (!Temporaries.TryGetValue(method, out var entity))
            Temporaries[method] = entity = BattleEntity.Create(method);
        return Read(reader, entity);
    }

    private static BattleEntity Read(PacketReader reader, BattleEntity entity)
    {
        entity.ExchangeFields(reader);
        return entity;
    }
}
