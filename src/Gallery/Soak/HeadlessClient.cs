using MonsterFive.Engine;
using MonsterFive.LocalServers;

namespace MonsterFive.Gallery;

/// <summary>A player without a window: logs in, searches, fights with random commands and looks whether the reward was saved.</summary>
internal sealed class HeadlessClient(ServerPorts ports, bool ignoresBots)
{
    /// <summary>Seconds of game time, like the next one.</summary>
    private const float SearchInterval = 2;
    private const float LongestBattle = 300;

    /// <summary>A game with a window loads its arena between connecting and joining.</summary>
    private const float ArenaLoadTime = 1;

    /// <summary>Milliseconds. Many clients share one machine with their servers, so it may take its time.</summary>
    private const int ConnectTimeout = 10_000;

    /// <summary>Bytes.</summary>
    private const long MostGrowth = 1_000_000;

    private string _session = "";
    private bool _isRoomOver;
    private long _firstMemory;

    /// <summary>Battles that have brought a result and a reward.</summary>
    public int Finished { get; private set; }

    /// <summary>Battles that did not end, and casts that did not.</summary>
    public int Stuck { get; private set; }

    public async Task Start()
    {
        GameConfig.PLAYFAB_SERVICE_ADDRESS = $"http://127.0.0.1:{ports.Http}";
        GameConfig.MATCHMAKING_SERVICE_PORT = ports.Http;
        var data = GameDataManager.Instance;
        data.Initialize();
        data.WillRequestDataEvent += request =>
            request.GetUserData = request.GetUserReadOnlyData = request.GetUserInventory = request.GetUserVirtualCurrency = request.GetPlayerStatistics = true;
        await data.AsyncLoadMonsterSkinDefs();
        _session = await Ask<string?>(done => OnlineServiceHelper.Instance.ClientAuthenticate((_, ticket) => done(ticket))) ?? throw new IOException("The login failed");
        await GetPlayer();
        MatchmakingServiceHelper.Instance!.GetRegionalLatency();
    }

    public async Task PlayRound()
    {
        var before = await GetPlayer();
        await Join(await Search());
        var end = Clock.GameTime + LongestBattle;
        await Wait.Until(() => Scenes.Find<Battle>() is { AllMonstersReady: true } || Clock.GameTime > end);
        if (Scenes.Find<Battle>() is not { AllMonstersReady: true } battle)
        {
            Stuck++;
            Log.Error("A battle never began: {0}", Json.Write(NetClient.Connection));
            NetClient.Stop();
            return;
        }
        var player = new RandomPlayer(battle);
        while (!_isRoomOver && NetClient.IsConnected && Clock.GameTime < end)
        {
            await Wait.ForNextFrame();
            player.Step();
        }
        Stuck += player.EndlessCasts + (_isRoomOver ? 0 : 1);
        var result = battle.CurrentBattleResult;
        var reward = battle.receivedReward;
        var hasWon = (int)battle.CurrentBattleResult == Player.LocalPlayerTeam;
        NetClient.Stop();
        if (_isRoomOver && reward != null && IsSaved(before, await GetPlayer(), result, hasWon, reward))
            Finished++;
        else
            Log.Error("A battle ended without a saved reward: {0}", Json.Write(new { _isRoomOver, result, hasWon, reward }));
        CheckMemory();
    }

    /// <summary>After the first battle everything is loaded; from then on none may leave anything behind.</summary>
    private void CheckMemory()
    {
        var memory = GC.GetTotalMemory(forceFullCollection: true);
        if (_firstMemory == 0)
            _firstMemory = memory;
        else if (memory > _firstMemory + MostGrowth)
            Log.Error("Battles leave {0} bytes behind", memory - _firstMemory);
    }

    private static bool IsSaved(UserData before, UserData after, Battle.BattleResult result, bool hasWon, Battle.BattleRewardData reward)
    {
        var fame = hasWon ? reward.famePoints : -reward.famePoints;
        return after.Gold == before.Gold + reward.gold && after.Fame == before.Fame + fame
            && after.DailyKillsCount == before.DailyKillsCount + reward.koCount
            && after.Chests.Count == before.Chests.Count + (reward.ContainsChest() ? 1 : 0)
            && after.TotalBattles == before.TotalBattles + (result == Battle.BattleResult.Draw ? 0 : 1);
    }

    private static async Task<UserData> GetPlayer()
    {
        var record = await Ask<GetPlayerCombinedInfoResultData?>(done => GameDataManager.Instance.ClientStartRequestingData((_, record) => done(record)))
            ?? throw new IOException("There is no player record");
        var user = new UserData { PlayerId = record.PlayerId };
        user.ParseAllData(record);
        return user;
    }

    private async Task<ClientMatchmakeResponse> Search()
    {
        var service = MatchmakingServiceHelper.Instance!;
        var search = await Ask<ClientCreateTicketResponse?>(done => service.SendCreateTicketRequest(
            new() { AuthToken = _session, GameMode = GameMode.OneVSOne, PartyMembersCount = 1, IgnoreBots = ignoresBots }, (_, answer) => done(answer)));
        while (true)
        {
            var answer = await Ask<ClientMatchmakeResponse?>(done => service.SendMatchmakeRequest(new() { Ticket = search!.Ticket! }, (_, answer) => done(answer)));
            if (answer is { Status: PlayerMatchmakingStatus.MATCHED })
                return answer;
            if (answer is not { Status: PlayerMatchmakingStatus.WAITING_FOR_MATCH })
                throw new IOException("The search failed: " + answer?.ErrorMessage);
            await Wait.ForSeconds(SearchInterval);
        }
    }

    private async Task Join(ClientMatchmakeResponse match)
    {
        _isRoomOver = false;
        BattleEvents.RemoveAllClientListeners();
        NetClient.Address = match.ServerAddress!;
        NetClient.Port = match.ServerPort;
        NetClient.ConnectTimeout = ConnectTimeout;
        NetClient.Start();
        BattleMessages.Register();
        NetClient.RegisterHandler(BattleMessageCode.RoomDisconnect, _ => _isRoomOver = true);
        var connection = NetClient.Connection!;
        await Wait.Until(() => connection.IsConnected || connection.LastError != NetworkError.None);
        await Wait.ForSeconds(ArenaLoadTime);
        connection.IsReady = true;
        NetClient.Send(MessageCode.Join, new JoinMessage(1, match.Ticket!, "", false).Serialize);
    }

    private static Task<T> Ask<T>(Action<Action<T>> call)
    {
        var answer = new TaskCompletionSource<T>();
        call(answer.SetResult);
        return answer.Task;
    }
}
