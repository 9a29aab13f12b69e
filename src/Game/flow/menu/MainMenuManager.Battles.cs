using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Joins the battle that the matchmaker has found, or the one that the player has left unfinished.</summary>
public partial class MainMenuManager
{
    /// <summary>The room of the unfinished battle that was joined again last, until that has succeeded.</summary>
    private static string? _roomToReturnTo;

    /// <summary>An unfinished battle is about to be joined again.</summary>
    public static GameEvent OnReconnectionStarted { get; } = new();

    public static void OnMatchmakeStateChange(bool success, ClientMatchmakeResponse? response)
    {
        if (!success || string.IsNullOrEmpty(response?.ServerAddress))
            return;
        Log.Info("[MainManuManager] - Joining {0}:{1} - {2}", response.ServerAddress, response.ServerPort, response.ArenaId);
        GameManager.Instance.JoinGameServer(response.ServerAddress, response.ServerPort, response.Ticket ?? "", response.ArenaId);
    }

    /// <summary>
    /// Joins the player's last battle if it still runs, and tells the social server where the player is. Whoever could not enter it the
    /// last time gets the menu.
    /// </summary>
    public static async Task TryToReconnectToPreviousMatch()
    {
        var machine = GameManager.Instance.ClientManager;
        var isRecent = User.ReconnectionData.Length > 0 && IsPreviousMatchTimeValid(User.ReconnectionDataTimeStamp);
        var match = isRecent ? PreviousMatch.Parse(User.ReconnectionData) : null;
        var isRunning = match != null && match.RoomUID != _roomToReturnTo && await ValidateServerUID(match.RoomUID);
        if (!IsInMenu(machine))
            return;
        if (!isRunning)
        {
            FriendsManager.Instance.NotifyInMenu().SendAndForget();
            return;
        }
        _roomToReturnTo = match!.RoomUID;
        BattleEvents.ClientOnAllMonstersReady.Add(ForgetRoomToReturnTo);
        OnReconnectionStarted.Raise();
        GameManager.Instance.JoinGameServer(match.Host, match.Port, match.Ticket, match.ArenaId);
        FriendsManager.Instance.NotifyInBattle("").SendAndForget();
    }

    public static bool IsPreviousMatchTimeValid(DateTime matchDataTimeStamp) =>
        (Clock.UtcNow - Clock.ToUtc(matchDataTimeStamp)).TotalSeconds <= GameConfig.MATCH_TICKET_CLIENT_EXPIRATION;

    public static Task<bool> ValidateServerUID(string roomUID)
    {
        var result = new TaskCompletionSource<bool>();
        MatchMakerManager.Instance.ValidateServerUID(roomUID, (success, response) => result.SetResult(success && response.valid));
        return result.Task;
    }

    private static void ForgetRoomToReturnTo() => _roomToReturnTo = null;
}
