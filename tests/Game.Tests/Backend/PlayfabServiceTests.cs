using MonsterFive.Engine;
using Newtonsoft.Json.Linq;

namespace MonsterFive.Game.Tests;

public class PlayfabServiceTests : GameTest
{
    private const string Login = """
        {"code":200,"status":"OK","data":{"SessionTicket":"ticket-1","PlayFabId":"A1","EntityToken":{"EntityToken":"entity-1"},
        "InfoResultPayload":{"AccountInfo":{"PlayFabId":"A1","TitleInfo":{"DisplayName":"Ada"},"PrivateInfo":{"Email":"ada@example.org"}}}}}
        """;

    private readonly HttpStub _server = new();
    private readonly string _address = GameConfig.PLAYFAB_SERVICE_ADDRESS;
    private readonly PlayfabService _service = new();

    public PlayfabServiceTests()
    {
        GameConfig.PLAYFAB_SERVICE_ADDRESS = _server.Address;
        _service.Initialize();
    }

    public override void Dispose()
    {
        GameConfig.PLAYFAB_SERVICE_ADDRESS = _address;
        _server.Dispose();
        base.Dispose();
    }

    [Fact]
    public void LoginFillsThePlayerAndSignsWhatFollows()
    {
        LogIn();
        var language = Ask<bool>(done => _service.ClientUpdateProfileLanguage("es", (ok, _) => done(ok)));
        var stored = Ask<bool>(done => _service.ClientUpdateUserData(new() { ["SelectedTeamIndex"] = "1" }, done));

        Assert.Equal(
            ("Ada", "A1", "ada@example.org"),
            (_service.PlayerInfo.DisplayName, _service.PlayerInfo.PlayerId, _service.PlayerInfo.Email));
        Assert.True(language && stored);
        Assert.Equal([null, "entity-1", "ticket-1"], _server.Requests.Select(request => request.Token));
        Assert.Equal(Device.UniqueId, (string?)_server.Requests[0].Body["AndroidDeviceId"]);
        Assert.Equal("""{"Entity":{"Id":"A1","Type":"master_player_account"},"Language":"es"}""", Json.Write(_server.Requests[1].Body));
    }

    [Fact]
    public void SecretsStayOutOfTheLog()
    {
        LogIn();
        Ask<bool>(done => _service.LinkDeviceID("Desktop", Device.UniqueId, (ok, _) => done(ok)));
        _server.Answer = _ => (400, """{"code":400,"error":"InvalidParams","errorCode":1000,"errorMessage":"No"}""");
        Ask<bool>(done => _service.UnlinkDeviceID(Device.UniqueId, (ok, _) => done(ok)));

        var log = string.Join("\n", Logged);
        Assert.Contains("Error unlinking Device. Code: InvalidParams", log);
        Assert.All(["ticket-1", "entity-1", Device.UniqueId], secret => Assert.DoesNotContain(secret, log));
    }

    [Fact]
    public void CombinedRecordKeepsWhatWasSentAndLeavesOutTheRest()
    {
        _server.Answer = _ => (200, """
            {"code":200,"data":{"PlayFabId":"A1","InfoResultPayload":{
            "AccountInfo":{"PlayFabId":"A1","TitleInfo":{"DisplayName":"Ada"}},
            "PlayerStatistics":[{"StatisticName":"Fame","Value":12,"Version":3}],
            "UserData":{"Teams":{"Value":"[]","LastUpdated":"2026-01-05T12:00:00Z"}},"UserDataVersion":7,
            "UserInventory":[{"ItemId":"Monster_1","ItemInstanceId":"M1","ItemClass":"Monster",
            "PurchaseDate":"2026-01-05T12:00:00Z","CustomData":{"Level":"2"}}],
            "UserVirtualCurrency":{"GC":500}}}}
            """);

        var record = Ask<GetPlayerCombinedInfoResultData?>(done =>
            _service.GetPlayerCombinedInfo("A1", new() { GetUserData = true, UserDataKeys = ["Teams"] }, (_, result) => done(result)))!;

        var statistic = record.PlayerStatistics![0];
        Assert.Equal(("Fame", 12), (statistic.Name, statistic.Value));
        Assert.Equal(
            ("Ada", 7u, 500),
            (record.AccountInfo!.DisplayName, record.UserDataVersion, record.UserVirtualCurrency!["GC"]));
        Assert.Equal("2", record.UserInventory![0].CustomData!["Level"]);
        Assert.Equal(new DateTime(2026, 1, 5, 12, 0, 0, DateTimeKind.Utc), record.UserData!["Teams"].LastUpdated);
        Assert.Null(record.UserReadOnlyData);
        var asked = _server.Requests[0].Body["InfoRequestParameters"]!;
        Assert.Equal(["Teams"], asked["UserDataKeys"]!.Values<string>());
        Assert.Null(asked["TitleDataKeys"]);
    }

    [Theory]
    [InlineData("""{"code":200,"data":{"FunctionResult":{"success":true,"resultCode":3}}}""", true, 3)]
    [InlineData("""{"code":200,"data":{"FunctionResult":null}}""", true, null)]
    [InlineData("""{"code":200,"data":{"Error":{"Error":"JavascriptException","Message":"no"}}}""", false, null)]
    [InlineData("""{"code":200}""", false, null)]
    public void ScriptsAnswerWithTheirJson(string reply, bool succeeds, int? code)
    {
        _server.Answer = _ => (200, reply);

        var request = new UseContainerRequest { ItemInstanceId = "C1", action = "unlock" };
        var (ok, result) = Ask<(bool, object?)>(
            done => _service.ExecuteScript("UseContainer", request, (ok, result) => done((ok, result))));

        Assert.Equal((succeeds, code), (ok, result == null ? null : (int?)JObject.Parse(result.ToString()!)["resultCode"]));
        Assert.Equal("unlock", (string?)_server.Requests[0].Body["FunctionParameter"]!["action"]);
    }

    [Theory]
    [InlineData(1001, true, 1)]
    [InlineData(1002, false, 1)]
    [InlineData(1123, false, 3)]
    public void FreeNameSucceedsWithoutARecord(int errorCode, bool succeeds, int tries)
    {
        _server.Answer = _ => (400, $$"""{"code":400,"error":"Refused","errorCode":{{errorCode}},"errorMessage":"No"}""");

        Assert.Equal(
            (succeeds, null),
            Ask<(bool, OnlinePlayerInfo?)>(done => _service.ClientGetUserAccountInfo("Ada", (ok, player) => done((ok, player)))));
        Assert.Equal(tries, _server.Requests.Count);
    }

    [Fact]
    public void PassingTroubleIsTriedAgainAfterAWhile()
    {
        _server.Answer = _ => _server.Requests.Count < 3
            ? (503, "out for lunch")
            : (200, """{"code":200,"data":{"Data":{"Config":"{}"}}}""");
        var start = Clock.RealTime;

        var data = Ask<Dictionary<string, string>?>(done => _service.GetTitleData(["Config"], (_, data) => done(data)));

        Assert.Equal("{}", data!["Config"]);
        Assert.True(Clock.RealTime - start >= 1.6);
    }

    [Fact]
    public void AChangeThatHasNotGoneThroughFailsAtTheNextLogin()
    {
        LogIn();
        var answers = new List<string>();
        void Change(string key) => _service.ClientUpdateUserData(new() { [key] = "" }, ok => answers.Add($"{key} {ok}"));
        using var isLoginDue = new ManualResetEventSlim();
        _server.Answer = route =>
        {
            if (route == "/Client/UpdateUserData")
                return (503, "out for lunch");
            isLoginDue.Wait();
            return (200, Login);
        };
        Change("first");
        Change("second");
        Exchange(() => _server.Requests.Count == 2);
        _service.ClientAuthenticate((_, _) => answers.Add("login"));
        StepUntil(() => answers.Count == 2);
        isLoginDue.Set();
        StepUntil(() => answers.Count == 3);

        _server.Answer = _ => (200, """{"code":200,"data":{}}""");
        Change("third");
        StepUntil(() => answers.Count == 4);

        Assert.Equal(["first False", "second False", "login", "third True"], answers);
        Assert.Equal(
            ["first", "third"],
            _server.Requests.Select(request => request.Body["Data"]).OfType<JObject>().Select(data => data.Properties().Single().Name));
    }

    [Fact]
    public void AWrongPasswordGivesUpNoChange()
    {
        LogIn();
        var answers = new List<string>();
        _server.Answer = route => route == "/Client/UpdateUserData"
            ? (503, "out for lunch")
            : (400, """{"code":400,"error":"InvalidEmailOrPassword","errorCode":1142,"errorMessage":"No"}""");
        _service.ClientUpdateUserData(new() { ["Teams"] = "" }, ok => answers.Add($"change {ok}"));
        Exchange(() => _server.Requests.Count == 2);
        _service.LoginWithEmail("ada@example.org", "wrong", (ok, _) => answers.Add($"login {ok}"));
        Exchange(() => answers.Count == 1);

        _server.Answer = _ => (200, """{"code":200,"data":{}}""");
        StepUntil(() => answers.Count == 2);
        Assert.Equal(["login False", "change True"], answers);
        // The first try may have been carried out and only its answer lost. The id tells the servers that the next one is the same.
        var tries = _server.Requests.Where(request => request.Route == "/Client/UpdateUserData");
        Assert.NotNull(Assert.Single(tries.Select(request => request.Id).Distinct()));
    }

    /// <summary>The game still holds the former player's data, until it has restarted.</summary>
    [Fact]
    public void NoChangeReachesTheAccountOfTheNextPlayer()
    {
        LogIn();
        _server.Answer = _ => (200, Login);
        Assert.True(Ask<bool>(done => _service.LoginWithEmail("bob@example.org", "right", (ok, _) => done(ok))));

        Assert.False(Ask<bool>(done => _service.ClientUpdateUserData(new() { ["Teams"] = "" }, done)));
        LogIn();
        Assert.True(Ask<bool>(done => _service.ClientUpdateUserData(new() { ["Teams"] = "" }, done)));
    }

    [Theory]
    [InlineData(new[] { 0 }, "result")]
    [InlineData(new[] { 1123, 0 }, "result")]
    [InlineData(new[] { 1123, 1001 }, "error 1001")]
    [InlineData(new[] { 2, 2, 2 }, "failed")]
    public void AnAwaitedCallEndsWithItsFirstLastingAnswer(int[] errorCodes, string outcome)
    {
        var answers = new Queue<int>(errorCodes);
        void Call(string request, Action<string> onResult, Action<PlayFabError> onError)
        {
            if (answers.Dequeue() is not 0 and var code)
                onError(new() { Error = code });
            else
                onResult(request);
        }

        Step();
        var end = Finish(PlayFabTaskHelper.RunRetryingAsync(() => PlayFabTaskHelper.RunCallbackMethod<string, string>(Call, "result")));

        Assert.Equal(outcome, end.Failed ? "failed" : end.Result ?? $"error {end.PlayFabError!.Error}");
        Assert.Empty(answers);
    }

    [Theory]
    [InlineData("{}")]
    [InlineData("""{"DisplayName":null}""")]
    public void WhoeverHasNoNameYetHasAnEmptyOne(string title)
    {
        _server.Answer = _ => (200, $$"""
            { "code": 200, "data": { "Leaderboard": [{{title}}], "AccountInfo": { "TitleInfo": {{title}} },
            "InfoResultPayload": { "AccountInfo": { "TitleInfo": {{title}} } } } }
            """);

        Ask<bool>(done => _service.ClientAuthenticate((ok, _) => done(ok)));
        var account = Ask<OnlinePlayerInfo?>(done => _service.ClientGetUserAccountInfo("", (_, info) => done(info)))!;
        var board = Ask<List<LeaderboardEntry>?>(done => _service.GetLeaderboard("Fame", 0, 1, (_, rows) => done(rows)))!;

        Assert.Equal(("", "", ""), (_service.PlayerInfo.DisplayName, account.DisplayName, board[0].DisplayName));
    }

    [Fact]
    public void ARegisteredUserGoesByItsUserName()
    {
        _server.Answer = _ => (200, """{"code":200,"data":{"PlayFabId":"A1","Username":"ada"}}""");

        var player = Ask<OnlinePlayerInfo?>(done => _service.RegisterUser("ada", "secret", "Ada", (_, player) => done(player)))!;

        Assert.Equal(("ada", "A1"), (player.DisplayName, player.PlayerId));
        Assert.Equal("/Client/RegisterPlayFabUser", _server.Requests[0].Route);
        Assert.Equal(
            """{"TitleId":"local","Username":"ada","DisplayName":"Ada","Password":"secret"}""",
            Json.Write(_server.Requests[0].Body));
    }

    [Fact]
    public void CallbackThatThrowsHearsOfAFailure()
    {
        var answers = new List<bool>();
        Step();
        _service.ClientUpdateUserData([], ok =>
        {
            answers.Add(ok);
            if (ok)
                throw new InvalidOperationException("handled badly");
        });
        StepUntil(() => answers.Count == 2);

        Assert.Equal([true, false], answers);
    }

    [Theory]
    [InlineData("-id:", false)]
    [InlineData("-id:abc:def", true)]
    public void CommandLineTellsPlayersOfOneDeviceApart(string argument, bool differs)
    {
        var plain = _service.CustomPlayerId;
        var before = Application.CommandLine;
        Application.CommandLine = ["play", argument];
        _service.Initialize();
        Application.CommandLine = before;

        Assert.Equal(47, plain.Length);
        Assert.Equal(differs, plain != _service.CustomPlayerId);
        Assert.Equal(plain, Preferences.GetText("PlayerID"));
    }

    [Fact]
    public void FactoryKeepsOneServiceOfAName()
    {
        Assert.Null(OnlineServiceFactory.GetService("unknown"));
        Assert.Same(OnlineServiceFactory.GetService("PLAYFAB_SERVICE"), OnlineServiceFactory.GetService("PLAYFAB_SERVICE"));
    }

    private void LogIn()
    {
        _server.Answer = _ => (200, Login);
        Assert.Equal("ticket-1", Ask<string?>(done => _service.ClientAuthenticate((_, ticket) => done(ticket))));
        _server.Answer = _ => (200, """{"code":200,"data":{}}""");
    }
}
