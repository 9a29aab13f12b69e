using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>One shape has begun to touch another.</summary>
/// <param name="entity2"><see cref="BattleEntity.NoEntity"/> for the edge of the arena.</param>
public readonly record struct CollisionMessage(int entity1, int entity2, Vector3 position)
{
    public void Serialize(PacketWriter writer)
    {
        writer.WriteInt(entity1);
        writer.WriteInt(entity2);
        writer.WriteVector3(position);
    }

    public static CollisionMessage Deserialize(PacketReader reader) => new(reader.ReadInt(), reader.ReadInt(), reader.ReadVector3());
}
