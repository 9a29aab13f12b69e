namespace MonsterFive;

/// <summary>The server is about to close the connection.</summary>
public class DisconnectionEvent : ServerEventBase
{
    public DisconnectReason reason;

    public override void Serialize(BinaryWriter writer)
    {
        base.Serialize(writer);
        writer.Write((byte)ServerEventTypes.Disconnect);
        writer.Write((byte)reason);
    }

    public override void Deserialize(BinaryReader reader) => reason = (DisconnectReason)reader.ReadByte();
}
