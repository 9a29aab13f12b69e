using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The battle that the back end has noted in the player's record, so that it can be joined again.</summary>
internal sealed record PreviousMatch(string ArenaId, string Ticket, string Host, int Port, string RoomUID)
{
    /// <summary>Reads "arena@ticket@host:port@room". Null for anything else, with a log line that leaves the ticket out.</summary>
    public static PreviousMatch? Parse(string entry)
    {
        var parts = entry.Split('@');
        if (parts is not [var arenaId, var ticket, var address, var roomUID])
        {
            Log.Error("Invalid match info (invalid length) found in player data: {0} fields", parts.Length);
            return null;
        }
        if (NetUtils.ParseHostAndPort(address, out var host, out var port))
            return new(arenaId, ticket, host, port, roomUID);
        Log.Error("Invalid match info found in player data: " + address);
        return null;
    }
}
