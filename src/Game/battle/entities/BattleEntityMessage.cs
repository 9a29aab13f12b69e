using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A whole shape, sent when it comes, changes or goes.</summary>
public static class BattleEntityMessage
{
    public static void Serialize(PacketWriter writer, BattleEntity entity)
    {
        writer.WriteInt((int)entity.GetCollisionMethod());
        writer.WriteInt(entity.id);
        writer.WriteInt((int)entity.battleId);
        writer.WriteVector3(entity.Position);
        writer.WriteInt((int)entity.collisionType);
        writer.WriteBool(entity.CollisionsEnabled);
        entity.WriteShape(writer);
    }

    /// <summary>Gives a copy, which nobody knows yet.</summary>
    public static BattleEntity Deserialize(PacketReader reader)
    {
        var entity = BattleEntity.Create((BattleEntity.CollisionMethod)reader.ReadInt());
        entity.id = reader.ReadInt();
        entity.battleId = (uint)reader.ReadInt();
        entity.Position = reader.ReadVector3();
        entity.collisionType = (BattleEntity.CollisionType)reader.ReadInt();
        entity.CollisionsEnabled = reader.ReadBool();
        entity.ReadShape(reader);
        return entity;
    }
}
