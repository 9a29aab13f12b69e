using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>One shape has begun to touch another.</summary>
public struct CollisionMessage : IPacketRecord
{
    public int entity1;

    /// <summary><see cref="BattleEntity.NoEntity"/> for the edge of the arena.</summary>
    public int entity2;
    public Vector3 position;

    public static CollisionMessage Deserialize(PacketReader reader) => reader.Read<CollisionMessage>();

    public void Serialize(PacketWriter writer) => ExchangeFields(writer);

    public void ExchangeFields(IPacketArchive archive)
    {
        archive.Int(ref entity1);
        archive.Int(ref entity2);
        archive.Vector(ref position);
    }
}
