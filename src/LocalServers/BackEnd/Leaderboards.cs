/*
 * Reads ranking pages from the statistics table. GetPage starts at a given place, GetAroundPlayer
 * works out the start from GetPosition, and GetFriends ranks a smaller circle. Number then gives
 * the rows their places, counted from 0. The order in GetPosition's condition and in the queries
 * must stay the same, or a player's place would not match the page.
 */
using Microsoft.Data.Sqlite;

namespace MonsterFive.LocalServers;

/// <summary>Players by a statistic: the highest value first, equal ones by id.</summary>
internal static class Leaderboards
{
    private const int MaxRows = 100;

    public static object GetPage(Call call) => call.AsPlayer(player =>
        Page(player, call.Arguments.Text("StatisticName"), Math.Max(0, call.Arguments.Number("StartPosition")), CountRows(call)));

    /// <summary>The player in the middle, as far as the board's top allows.</summary>
    public static object GetAroundPlayer(Call call) => call.AsPlayer(player =>
    {
        var name = call.Arguments.Text("StatisticName");
        var rows = CountRows(call);
        // With 5 rows and the player at place 10, the page starts at 8 and the player is its third
        // row. At place 1 the start would be -1, so it becomes 0. Near the end the page is just
        // shorter.
        return Page(player, name, Math.Max(0, GetPosition(player, name) - rows / 2), rows);
    });

    /// <summary>The player among confirmed friends.</summary>
    public static object GetFriends(Call call) => call.AsPlayer(player =>
    {
        var rows = player.Transaction.Select($"""
            SELECT player, players.name, value FROM statistics JOIN players ON players.id = player
            WHERE statistics.name = {call.Arguments.Text("StatisticName")}
                AND (player = {player.Id} OR player IN (SELECT friend FROM friends WHERE player = {player.Id} AND status = 0))
            ORDER BY value DESC, player LIMIT {CountRows(call)}
            """, ReadRow);
        // Places count among these friends only, not on the whole board.
        return Number(rows, first: 0);
    });

    /// <summary>Places before the player's own; 0 is the first place.</summary>
    public static int GetPosition(PlayerRecord player, string name)
    {
        var value = player.GetStatistic(name);
        // Equal values are split by id, as in the pages. If a has 50 and b and c have 40 each, c
        // is at place 2.
        return player.Transaction.Value<int>($"""
            SELECT count(*) FROM statistics WHERE name = {name} AND (value > {value} OR value = {value} AND player < {player.Id})
            """);
    }

    /// <summary>
    /// A request for 0 rows gets 1, and one for 500 gets 100. A missing number is refused.
    /// </summary>
    private static int CountRows(Call call) => Math.Clamp(call.Arguments.Number("MaxResultsCount"), 1, MaxRows);

    private static object Page(PlayerRecord player, string name, int first, int rows) => Number(player.Transaction.Select($"""
        SELECT player, players.name, value FROM statistics JOIN players ON players.id = player
        WHERE statistics.name = {name} ORDER BY value DESC, player LIMIT {rows} OFFSET {first}
        """, ReadRow), first);

    private static PlayFabClient.LeaderboardRow ReadRow(SqliteDataReader row) =>
        new() { PlayFabId = row.GetString(0), DisplayName = row.GetString(1), StatValue = row.GetInt32(2) };

    private static PlayFabClient.LeaderboardResult Number(List<PlayFabClient.LeaderboardRow> rows, int first)
    {
        foreach (var (index, row) in rows.Index())
            row.Position = first + index;
        return new() { Leaderboard = rows };
    }
}
