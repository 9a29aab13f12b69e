using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Tells a <see cref="SuperOrbBuff"/> where it is and which way it goes on.</summary>
public sealed class BounceMessage() : BaseOrbBuffMessage(BaseOrbBuff.MessageType.BOUNCE)
{
    public int clockwise;
    public float angle;
    public Vector3 bouncePosition;

    public override void Serialize(PacketWriter writer)
    {
        base.Serialize(writer);
        writer.WriteInt(clockwise);
        writer.WriteFloat(angle);
        writer.WriteVector3(bouncePosition);
    }

    public override void Deserialize(PacketReader reader)
    {
        base.Deserialize(reader);
        clockwise = reader.ReadInt();
        angle = reader.ReadFloat();
        bouncePosition = reader.ReadVector3();
    }
}
