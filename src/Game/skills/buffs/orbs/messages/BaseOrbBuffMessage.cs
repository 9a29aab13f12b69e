using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The head of every message for an orb.</summary>
public class BaseOrbBuffMessage(BaseOrbBuff.MessageType type = default) : BuffMessageBase
{
    public BaseOrbBuff.MessageType messageType = type;

    /// <summary>Leaves the reader where it was.</summary>
    public static BaseOrbBuff.MessageType PeekType(PacketReader reader)
    {
        var start = reader.Position;
        var head = new BaseOrbBuffMessage();
        head.Deserialize(reader);
        reader.Position = start;
        return head.messageType;
    }

    public override void Serialize(PacketWriter writer)
    {
        base.Serialize(writer);
        writer.WriteInt((int)messageType);
    }

    public override void Deserialize(PacketReader reader)
    {
        base.Deserialize(reader);
        messageType = (BaseOrbBuff.MessageType)reader.ReadInt();
    }
}

/// <summary>Asks for the orb's impact effect where it is.</summary>
public sealed class PlayImpactMessage() : BaseOrbBuffMessage(BaseOrbBuff.MessageType.PLAY_IMPACT);
