using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Asks for one of the named effects of the orb's record.</summary>
public sealed class PlayCustomEventMessage() : BaseOrbBuffMessage(BaseOrbBuff.MessageType.PLAY_CUSTOM_EVENT)
{
    public string eventName = "";

    public override void Serialize(PacketWriter writer)
    {
        base.Serialize(writer);
        writer.WriteString(eventName);
    }

    public override void Deserialize(PacketReader reader)
    {
        base.Deserialize(reader);
        eventName = reader.ReadString();
    }
}
