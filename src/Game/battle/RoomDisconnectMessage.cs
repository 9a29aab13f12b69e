using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The server is about to close a client's room.</summary>
public readonly record struct RoomDisconnectMessage(RoomDisconnectMessage.Reason reason)
{
    public enum Reason : ushort
    {
        UNKNOWN,

        /// <summary>The battle is over.</summary>
        ENDED,
        NOT_ALL_JOINED,
    }

    public void Serialize(PacketWriter writer) => writer.WriteUShort((ushort)reason);

    public static RoomDisconnectMessage Deserialize(PacketReader reader) => new((Reason)reader.ReadUShort());
}
