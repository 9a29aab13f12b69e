using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The server is about to close a client's room.</summary>
public class RoomDisconnectMessage : IPacketRecord
{
    public enum Reason : ushort
    {
        UNKNOWN,

        /// <summary>The battle is over.</summary>
        ENDED,
        NOT_ALL_JOINED,
    }

    public Reason reason;

    public static RoomDisconnectMessage Deserialize(PacketReader reader) => reader.Read<RoomDisconnectMessage>();

    public void Serialize(PacketWriter writer) => ExchangeFields(writer);

    public void ExchangeFields(IPacketArchive archive) => archive.Enum(ref reason);
}
