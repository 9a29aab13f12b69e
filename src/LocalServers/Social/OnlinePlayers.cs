namespace MonsterFive.LocalServers;

/// <summary>The players who are logged in at the social server, and what they are doing.</summary>
internal sealed class OnlinePlayers
{
    private readonly Dictionary<string, Entry> _players = [];

    public int Count => _players.Count;

    /// <summary>Replaces an older connection of the player. The player counts as off line until a presence is set.</summary>
    public void Add(string player, SocialConnection connection) => _players[player] = new(connection);

    public void Remove(string player) => _players.Remove(player);

    public SocialConnection? Find(string player) => _players.GetValueOrDefault(player)?.Connection;

    public PlayerPresenceState GetPresence(string player) => _players.GetValueOrDefault(player)?.Presence ?? PlayerPresenceState.Offline;

    /// <summary>False if nothing changed.</summary>
    public bool SetPresence(string player, PlayerPresenceState presence)
    {
        if (!_players.TryGetValue(player, out var entry) || entry.Presence == presence)
            return false;
        entry.Presence = presence;
        return true;
    }

    private sealed class Entry(SocialConnection connection)
    {
        public SocialConnection Connection => connection;

        public PlayerPresenceState Presence { get; set; }
    }
}
