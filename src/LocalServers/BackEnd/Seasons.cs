using Microsoft.Data.Sqlite;
using MonsterFive.Engine;
using Newtonsoft.Json.Linq;

namespace MonsterFive.LocalServers;

/// <summary>Seasons of four weeks. At the end of one, fame shrinks, players get a chest and the best are remembered.</summary>
public static class Seasons
{
    private const int Days = 28;
    private const int Winners = 3;

    private static readonly DateTime First = new(2025, 1, 6, 0, 0, 0, DateTimeKind.Utc);

    public static SeasonData GetRunning()
    {
        var id = (int)((Clock.UtcNow - First).TotalDays / Days) + 1;
        return new() { SeasonId = id, EndDate = First.AddDays(id * Days) };
    }

    /// <summary>When the running season began.</summary>
    public static DateTime GetStart() => GetRunning().EndDate.AddDays(-Days);

    public static List<HallOfFameEntry> GetHallOfFame(StoreTransaction transaction) => transaction.Select(
        $"SELECT id, winners FROM seasons WHERE winners IS NOT NULL ORDER BY id",
        row => new HallOfFameEntry { SeasonId = row.GetInt32(0), Winners = Json.Read<List<HallOfFamePlayerData>>(row.GetString(1))! });

    /// <summary>Ends the season that this store saw before the running one, if it has not ended yet.</summary>
    public static void EndIfOver(StoreTransaction transaction)
    {
        var running = GetRunning().SeasonId;
        var isKnown = transaction.Value<bool>($"SELECT count(*) FROM seasons WHERE id = {running}");
        var last = transaction.Value<int?>($"SELECT max(id) FROM seasons WHERE id < {running}");
        var lastEnded = transaction.Value<int?>($"SELECT max(id) FROM seasons WHERE id < {running} AND winners IS NOT NULL");
        // A clock that returns to a known season, and none has ended before it, was behind. What it saw there is no season to end.
        var wasBehind = isKnown && lastEnded == null;
        if (last != lastEnded && !wasBehind)
        {
            End(transaction, last!.Value);
            // Only a wrong clock has seen the other seasons without winners.
            transaction.Execute($"DELETE FROM seasons WHERE winners IS NULL AND id <> {running}");
        }
        if (!isKnown)
            transaction.Execute($"INSERT INTO seasons(id) VALUES ({running})");
    }

    private static void End(StoreTransaction transaction, int season)
    {
        var players = transaction.Select($"""
            SELECT player, players.name, value, is_bot FROM statistics JOIN players ON players.id = player
            WHERE statistics.name = {GameConfig.FAME_KEY} ORDER BY value DESC, player
            """, row => (Player: ReadPlayer(row), IsBot: row.GetBoolean(3)));
        var winners = Json.Write(players.Take(Winners).Select(entry => entry.Player));
        transaction.Execute($"UPDATE seasons SET winners = {winners} WHERE id = {season}");
        foreach (var (index, (entry, isBot)) in players.Index())
        {
            var player = new PlayerRecord(transaction, entry.PlayFabId);
            if (!isBot && player.IsTutorialDone)
                Reward(player, entry.Fame, index + 1);
        }
    }

    private static HallOfFamePlayerData ReadPlayer(SqliteDataReader row) =>
        new() { PlayFabId = row.GetString(0), DisplayName = row.GetString(1), Fame = row.GetInt32(2) };

    internal static void Reward(PlayerRecord player, int fame, int position)
    {
        if (GameDataManager.Instance.SeasonEndDefs.Where(row => row.minFame <= fame).MaxBy(row => row.minFame) is not { } reached)
            return;
        player.SetFame(reached.convertedFame);
        var message = new SeasonEndRewardMessage
        {
            ItemInstanceID = player.Grant(ItemIds.ChestPrefix + reached.rewardChestID).ItemInstanceId,
            PreviousFame = fame,
            CovertedFame = reached.convertedFame,
            PositionInRank = position,
        };
        // The game writes the inbox too, so its content is not trusted.
        var inbox = DataUtils.ReadJson(player.GetText(UserData.InboxKey, readOnly: false), UserData.InboxKey, JArray.Parse) ?? [];
        inbox.Add(JObject.FromObject(new PlayerInboxMessage
        {
            Type = PlayerInboxMessageTypes.SEASON_END_REWARD,
            Data = JToken.FromObject(message),
        }));
        player.SetText(UserData.InboxKey, Json.Write(inbox), readOnly: false);
    }
}
