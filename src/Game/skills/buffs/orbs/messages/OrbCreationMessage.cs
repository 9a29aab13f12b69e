using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Names the projectile of an orb whose record came without one.</summary>
public sealed class OrbCreationMessage() : BaseOrbBuffMessage(BaseOrbBuff.MessageType.CREATION)
{
    public int entityId;
    public float currentAngle;

    public override void Serialize(PacketWriter writer)
    {
        base.Serialize(writer);
        writer.WriteInt(entityId);
        writer.WriteFloat(currentAngle);
    }

    public override void Deserialize(PacketReader reader)
    {
        base.Deserialize(reader);
        entityId = reader.ReadInt();
        currentAngle = reader.ReadFloat();
    }
}
