using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A client has loaded its arena and wants its battle.</summary>
public class JoinMessage : IPacketRecord
{
    /// <summary>Who play on this client.</summary>
    public ushort numberOfPlayers;

    /// <summary>What the matchmaker gave for this battle.</summary>
    public string matchmakingTicket = "";
    public string lobbyId = "";
    public bool forceBots;

    public static JoinMessage Deserialize(PacketReader reader) => reader.Read<JoinMessage>();

    public void Serialize(PacketWriter writer) => ExchangeFields(writer);

    public void ExchangeFields(IPacketArchive archive)
    {
        archive.UShort(ref numberOfPlayers);
        archive.Text(ref matchmakingTicket);
        archive.Text(ref lobbyId);
        archive.Bool(ref forceBots);
    }
}
