/*
 * Reads shared data through Run, so these calls do not wait for the player's queued changes. Each
 * method reports success with the converted or unchanged result, and failure with false and null.
 * The three leaderboard methods differ only in route and request; GetBoard sends them and converts
 * the rows in one place.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Calls for data that all players share: the game's data, its catalogue, news and boards.</summary>
public sealed partial class PlayfabService
{
    public void GetTitleData(List<string> keys, Action<bool, Dictionary<string, string>?> callback) => Run<PlayFabClient.TitleDataResult>(
        "/Client/GetTitleData",
        new { Keys = keys },
        result => callback(true, result.Data),
        error =>
        {
            // Puts the message and each detail on a line of its own, in a single log entry.
            if (error != null)
                Log.Info(string.Join("\n", [error.ErrorMessage, .. error.DescribeDetails()]));
            callback(false, null);
        });

    /// <summary>
    /// Each catalogue entry goes through ItemDefinition.From, which keeps the hosted service's
    /// types out of the response.
    /// </summary>
    public void GetItemCatalog(string version, Action<bool, GetItemDefinitionsResponse?> callback) => Run<PlayFabClient.CatalogResult>(
        "/Client/GetCatalogItems",
        new { CatalogVersion = version },
        result => callback(true, new() { Items = result.Catalog.ConvertAll(ItemDefinition.From) }),
        _ => callback(false, null));

    public void GetTitleNews(Action<bool, List<TitleNewsItem>?> callback) => Run<PlayFabClient.NewsResult>(
        "/Client/GetTitleNews",
        new { },
        result =>
        {
            Log.Info("Got latest news!");
            callback(true, result.News);
        },
        error =>
        {
            if (error != null)
                Log.Error(error.GenerateErrorReport());
            callback(false, null);
        });

    /// <summary>
    /// Reads a page by position: a startPos of 20 with maxResults of 10 asks for at most ten rows
    /// from position 20 on.
    /// </summary>
    public void GetLeaderboard(string statisticName, int startPos, int maxResults, Action<bool, List<LeaderboardEntry>?> callback) =>
        GetBoard(
            "/Client/GetLeaderboard",
            new { StatisticName = statisticName, StartPosition = startPos, MaxResultsCount = maxResults },
            callback);

    /// <summary>
    /// Sends neither a start position nor a player id, so the service picks the rows around the
    /// signed-in player.
    /// </summary>
    public void GetPersonalLeaderboard(string statisticName, int maxResults, Action<bool, List<LeaderboardEntry>?> callback) =>
        GetBoard("/Client/GetLeaderboardAroundPlayer", new { StatisticName = statisticName, MaxResultsCount = maxResults }, callback);

    public void GetFriendLeaderboard(string statisticName, int maxResults, Action<bool, List<LeaderboardEntry>?> callback) =>
        GetBoard("/Client/GetFriendLeaderboard", new { StatisticName = statisticName, MaxResultsCount = maxResults }, callback);

    /// <summary>
    /// Keeps the order and positions the service gave. A player without a display name gets an
    /// empty one, so that readers of the entry need no null check. A board without rows gives true
    /// and an empty list, which differs from the null of a failure.
    /// </summary>
    private void GetBoard(string route, object request, Action<bool, List<LeaderboardEntry>?> callback) =>
        Run<PlayFabClient.LeaderboardResult>(
            route,
            request,
            result => callback(true, result.Leaderboard.ConvertAll(row => new LeaderboardEntry
            {
                DisplayName = row.DisplayName ?? "",
                PlayerId = row.PlayFabId,
                Position = row.Position,
                StatValue = row.StatValue,
            })),
            _ => callback(false, null));
}
