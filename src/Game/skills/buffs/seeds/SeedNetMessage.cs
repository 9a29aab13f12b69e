using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Tells a seed where it has been planted.</summary>
public sealed class SeedNetMessage : BuffMessageBase
{
    public Vector3 plantedPosition;

    public override void Serialize(PacketWriter writer)
    {
        base.Serialize(writer);
        writer.WriteVector3(plantedPosition);
    }

    public override void Deserialize(PacketReader reader)
    {
        base.Deserialize(reader);
        plantedPosition = reader.ReadVector3();
    }
}
