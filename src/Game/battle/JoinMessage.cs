using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A client has loaded its arena and wants its battle.</summary>
/// <param name="numberOfPlayers">Who play on this client.</param>
/// <param name="matchmakingTicket">What the matchmaker gave for this battle.</param>
public readonly record struct JoinMessage(ushort numberOfPlayers, string matchmakingTicket, string lobbyId, bool forceBots)
{
    public void Serialize(PacketWriter writer)
    {
        writer.WriteUShort(numberOfPlayers);
        writer.WriteString(matchmakingTicket);
        writer.WriteString(lobbyId);
        writer.WriteBool(forceBots);
    }

    public static JoinMessage Deserialize(PacketReader reader) => new(reader.ReadUShort(), reader.ReadString(), reader.ReadString(), reader.ReadBool());
}
