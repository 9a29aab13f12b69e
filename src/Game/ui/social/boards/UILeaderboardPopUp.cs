/*
 * Fetches and shows three rankings and the hall of fame. Choosing a tab or a board leads to
 * ShowBoard or OnSwitchedToHallOfFame, which use what is kept or send a request and show the
 * loading face. The callbacks store a good answer and fill the lists. An answer can come late,
 * after another board was chosen or the object was destroyed, so they check both before they touch
 * widgets.
 */
using MonsterFive.Engine;
using static MonsterFive.ListStatusFace;

namespace MonsterFive;

/// <summary>The three rankings by fame, and the winners of past seasons. Each is fetched when it is first chosen, and then kept.</summary>
public sealed partial class UILeaderboardPopUp : UITabbedMenu
{
    private const string HallOfFameKey = "HallOfFame";
    private const int MaxResults = 100;
    private const int BoardsTab = 0;
    private const int HallOfFameTab = 1;

    /// <summary>
    /// Holds successful answers only, empty ones included. A board that failed has no key and is
    /// asked for again when chosen.
    /// </summary>
    private readonly Dictionary<Board, List<LeaderboardEntry>> _leaderboardEntries = [];
    private readonly Button[] _boardButtons = new Button[3];
    private List<HallOfFameEntry>? _hallOfFameEntries;
    private UILeaderBoardReusableList _leaderBoardReusableList;
    private UIHallOfFameScrollList _hallOfFameReusableList;
    private ListStatusFace _boardStatus;
    private ListStatusFace _hallStatus;
    private Board _selected;

    private enum Board
    {
        Global,
        Personal,
        Friends,
    }

    /// <summary>The index among the rank definitions, not the arena's number.</summary>
    public static int GetArenaIdx(int fame) =>
        Math.Max(0, GameDataManager.Instance.RankDefs.FindLastIndex(rank => rank.minRankPoints <= fame));

    public void OnSwitchedToGlobalLeaderboard() => ShowBoard(Board.Global);

    public void OnSwitchedToPersonalLeaderboard() => ShowBoard(Board.Personal);

    public void OnSwitchedToFriendLeaderboard() => ShowBoard(Board.Friends);

    public void OnSwitchedToHallOfFame()
    {
        if (_hallOfFameEntries != null)
            return;
        _hallStatus.Shown = Status.Loading;
        OnlineServiceHelper.Instance.GetTitleData([HallOfFameKey], OnHallOfFameReceived);
    }

    /// <summary>Every arena from the first player's down to the last one's gets a header, also one without players.</summary>
    public void InitializeLeaderBoard(List<LeaderboardEntry> entries, bool centerInUser)
    {
        var ranks = GameDataManager.Instance.RankDefs;
        var rows = new List<object>();
        var ownRow = 0;
        // Starts one above the first player's arena, so that the loop writes that header too. With
        // players in arenas 2 and 0 the rows are header 2, player, header 1, header 0, player.
        // Entries must come by falling fame and RankDefs by rising points.
        var arena = entries.Count == 0 ? 0 : GetArenaIdx(entries[0].StatValue) + 1;
        foreach (var entry in entries)
        {
            while (arena > GetArenaIdx(entry.StatValue))
                rows.Add(ranks[--arena]);
            if (entry.PlayerId == GameManager.Instance.UserData.PlayerId)
                ownRow = rows.Count;
            rows.Add(entry);
        }

        _boardStatus.Shown = rows.Count == 0 ? Status.Empty : Status.Filled;
        _leaderBoardReusableList.CellData = rows;
        _leaderBoardReusableList.SetPosition(centerInUser ? ownRow : 0);
    }

    public void InitializeHallOfFame(List<HallOfFameEntry>? entries)
    {
        _hallStatus.Shown = entries is { Count: > 0 } ? Status.Filled : Status.Empty;
        _hallOfFameReusableList.SetData([.. (entries ?? []).OrderByDescending(season => season.SeasonId)]);
    }

    protected override void OnChangedTab(int previous, int current)
    {
        // Coming back to this tab selects the global board again, whichever was chosen before.
        if (current == BoardsTab)
            OnSwitchedToGlobalLeaderboard();
        else if (current == HallOfFameTab)
            OnSwitchedToHallOfFame();
    }

    private static void Request(Board board, Action<bool, List<LeaderboardEntry>?> callback)
    {
        var backend = OnlineServiceHelper.Instance;
        if (board == Board.Global)
            backend.GetLeaderboard(GameConfig.FAME_HIDDEN_KEY, startPos: 0, MaxResults, callback);
        else if (board == Board.Personal)
            backend.GetPersonalLeaderboard(GameConfig.FAME_HIDDEN_KEY, MaxResults, callback);
        else
            backend.GetFriendLeaderboard(GameConfig.FAME_HIDDEN_KEY, MaxResults, callback);
    }

    private void ShowBoard(Board board)
    {
        _selected = board;
        foreach (var (index, button) in _boardButtons.Index())
            button.Interactable = index != (int)board;

        if (_leaderboardEntries.TryGetValue(board, out var entries))
        {
            InitializeLeaderBoard(entries, centerInUser: board != Board.Global);
            return;
        }
        // The former board stays until the answer has come.
        _boardStatus.Shown = Status.Loading;
        // The callback keeps its own board, as _selected may have changed when the answer comes.
        Request(board, (success, answer) => OnBoardReceived(board, success, answer));
    }

    private void OnBoardReceived(Board board, bool success, List<LeaderboardEntry>? entries)
    {
        if (success)
            _leaderboardEntries[board] = entries ?? [];
        else
            Log.Error("Error retrieving leader board");

        if (IsDestroyed || board != _selected)
            return;
        // Also true after a failure if an earlier request for this board succeeded. ShowBoard then
        // finds the key and sends nothing, so the two do not call each other endlessly.
        if (_leaderboardEntries.ContainsKey(board))
        {
            ShowBoard(board);
            return;
        }
        // The former board's rows are still there and would otherwise stand under the failure.
        _leaderBoardReusableList.CellData = [];
        _boardStatus.Shown = Status.Failed;
    }

    private void OnHallOfFameReceived(bool success, Dictionary<string, string>? titleData)
    {
        if (IsDestroyed)
            return;
        if (!success)
        {
            Log.Error("Error retrieving hall of fame");
            _hallStatus.Shown = Status.Failed;
            return;
        }
        try
        {
            // Null entries in the list are dropped. Without the key the field stays null: the page
            // shows as empty, and the next choice of the tab asks again.
            if (titleData?.GetValueOrDefault(HallOfFameKey) is { } json)
                _hallOfFameEntries = Json.Read<List<HallOfFameEntry?>>(json)?.OfType<HallOfFameEntry>().ToList();
            InitializeHallOfFame(_hallOfFameEntries);
        }
        catch (Newtonsoft.Json.JsonException error)
        {
            Log.Error(Json.Describe(error));
            _hallStatus.Shown = Status.Failed;
        }
    }
}
