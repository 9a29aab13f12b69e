using System.IO.Compression;
using System.Text;
using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

/// <summary>The back ends that need no account on a real server.</summary>
public class LocalBackEndTests : GameTest
{
    private readonly HttpStub _server = new();

    public override void Dispose()
    {
        BackendSettings.Forget();
        _server.Dispose();
        base.Dispose();
    }

    [Theory]
    [InlineData("FAKE_SERVICE", 200)]
    [InlineData("TEST_SERVICE", 200)]
    [InlineData("TEST_SERVICE", 500)]
    public void EveryOperationAnswersOnceInALaterFrame(string name, int status)
    {
        _server.Answer = _ => (status, """{"code":200,"data":{}}""");
        var service = Make(name);
        var answers = new int[22];
        Step();
        service.WritePlayerEvent("e", [], _ => answers[0]++);
        service.ClientAuthenticate((_, _) => answers[1]++);
        service.ClientUpdateProfileLanguage("es", (_, _) => answers[2]++);
        service.ClientGetUserInventory("p", (_, _) => answers[3]++);
        service.ClientGetUserAccountInfo("n", (_, _) => answers[4]++);
        service.GetItemCatalog("v", (_, _) => answers[5]++);
        service.ClientUpdateUserData([], _ => answers[6]++);
        service.ClientGetUserData([], (_, _) => answers[7]++);
        service.ClientGetPlayerStatistics([], (_, _) => answers[8]++);
        service.ExecuteScript("UseContainer", new UseContainerRequest { action = "open" }, (_, _) => answers[9]++);
        service.GetTitleData([], (_, _) => answers[10]++);
        service.GetPlayerCombinedInfo("p", new(), (_, _) => answers[11]++);
        service.GetLeaderboard("s", 0, 1, (_, _) => answers[12]++);
        service.GetPersonalLeaderboard("s", 1, (_, _) => answers[13]++);
        service.GetFriendLeaderboard("s", 1, (_, _) => answers[14]++);
        service.GetTitleNews((_, _) => answers[15]++);
        service.LinkGooglePlayAccount("c", _ => answers[16]++);
        service.LinkDeviceID("n", "d", (_, _) => answers[17]++);
        service.UnlinkDeviceID("d", (_, _) => answers[18]++);
        service.AddUsernamePassword("u", "e", "p", (_, _) => answers[19]++);
        service.LoginWithEmail("e", "p", (_, _) => answers[20]++);
        service.SendAccountRecoveryEmail("e", (_, _) => answers[21]++);

        Assert.All(answers, count => Assert.Equal(0, count));
        StepUntil(() => answers.All(count => count > 0));
        Assert.All(answers, count => Assert.Equal(1, count));
    }

    [Fact]
    public void OfflinePlayerKeepsTeamsAndRewards()
    {
        var service = Make("FAKE_SERVICE");
        Assert.True(Ask<bool>(done => service.ClientUpdateUserData(new() { ["Teams"] = "my teams", ["SelectedTeamIndex"] = "2" }, done)));
        Ask<bool>(done => service.ExecuteScript(
            "UseContainer", new UseContainerRequest { action = "open", accelerate = true }, (ok, _) => done(ok)));

        service = Make("FAKE_SERVICE");
        var data = Ask<GetUserDataResponse?>(done => service.ClientGetUserData([], (_, data) => done(data)))!.Data;
        var inventory = Ask<GetUserInventoryResponse?>(done => service.ClientGetUserInventory("p", (_, inventory) => done(inventory)))!;

        Assert.Equal(("my teams", "2"), (data["Teams"].Value, data["SelectedTeamIndex"].Value));
        Assert.Equal((120, 100), (inventory.Currencies["GC"], inventory.Currencies["GS"]));
        Assert.Equal(new GameContent().Monsters.Count, inventory.Items.Count(item => item.ItemClass == "Monster"));
    }

    [Fact]
    public void OfflineClientStartsWithEveryMonster()
    {
        var data = GameDataManager.Instance;
        var user = new UserData();
        OnlineServiceHelper.Current = Make("FAKE_SERVICE");
        data.Reset();
        Step();
        Finish(data.AsyncLoadMonsterSkinDefs());
        data.WillRequestDataEvent += AskForAll;
        var record = Ask<GetPlayerCombinedInfoResultData?>(
            done => data.ClientStartRequestingData((complete, record) => done(complete ? record : null)))!;
        data.WillRequestDataEvent -= AskForAll;
        user.ParseAllData(record);
        data.Reset();
        OnlineServiceHelper.Destroy();

        Assert.Equal((100, 99999, 3), (user.tutorialProgress, user.Gold, user.Chests.Count));
        Assert.Equal(new GameContent().Monsters.Count, user.MonsterPool.Count);
        Assert.All(user.MonsterPool, monster => Assert.InRange(monster.totalCandy, 500, 999));
        Assert.All(user.Teams, team => Assert.Equal(5, team.monsterEntries.Count));
        Assert.DoesNotContain(Logged, line => line.Contains("monsterTeams.json"));

        static void AskForAll(GetPlayerCombinedInfoRequestParams request) => request.GetUserData = request.GetUserReadOnlyData = true;
    }

    [Fact]
    public void DevelopmentBackEndIsFoundInItsSettingsAndMayCompress()
    {
        var reply = new MemoryStream();
        using (var gzip = new GZipStream(reply, CompressionLevel.Fastest))
            gzip.Write("""{"code":200,"data":{"SessionTicket":"abc"}}"""u8);
        _server.Answer = _ => (200, Encoding.Latin1.GetString(reply.ToArray()));
        _server.ReplyHeaders["Content-Encoding"] = "GZIP";
        var service = Make("TEST_SERVICE");

        Assert.Equal("abc", Ask<string?>(done => service.ClientAuthenticate((_, ticket) => done(ticket))));
        Assert.Equal("""{"CreateAccount":true,"CustomId":"PLAYER","EncryptedRequest":null,"PlayerSecret":null,"TitleId":null}""",
            Json.Write(_server.Requests[0].Body));
    }

    [Theory]
    [InlineData("FAKE_SERVICE")]
    [InlineData("TEST_SERVICE")]
    public void AHandlerThatThrowsIsAnsweredOnce(string name)
    {
        var answers = 0;
        Step();
        Make(name).ClientAuthenticate((_, _) => throw new InvalidOperationException($"answer {++answers}"));
        StepUntil(() => answers > 0);

        Assert.Equal(1, answers);
        Assert.Contains("Exception: answer 1", Logged);
    }

    [Fact]
    public void ADevelopmentCallCarriesExtraHeadersAndHandsBackCustomData()
    {
        Make("TEST_SERVICE");
        var request = new TestBackend.GetUserInventoryRequest();
        var headers = new Dictionary<string, string> { ["X-Authorization"] = "ticket" };

        var result = Ask<PlayFabClient.InventoryResult>(
            done => TestBackendHttp.MakeApiCall("/Route", request, done, null, "mine", headers));

        Assert.Equal((request, "mine"), (result.Request, result.CustomData));
        Assert.Equal("ticket", _server.Requests[0].Token);
    }

    [Theory]
    [InlineData("UseContainer", """{"resultCode":3,"success":true}""", 0)]
    [InlineData("AccelerateChest", """{"gems":100,"gold":120,"success":true,"Candy":{""", 120)]
    [InlineData("RequestDailyRotation", """{"success":true,"items":[{"ItemID":"Chest_12","Bought":0,""", 0)]
    [InlineData("BuyShopItem", """{"success":true,"message":"","data":"placeholderContents"}""", 0)]
    [InlineData("learnSkill", "failed", 0)]
    public void OfflineScriptsHaveFixedAnswers(string script, string start, int gold)
    {
        var service = Make("FAKE_SERVICE");

        var answer = Ask<string?>(done =>
            service.ExecuteScript(
                script, new UseContainerRequest { action = "unlock" }, (ok, result) => done(ok ? result!.ToString() : "failed")));

        Assert.StartsWith(start, answer);
        Assert.Equal(gold, Preferences.GetInt("Cur_GC"));
    }

    [Fact]
    public void OfflineBackEndRegistersAnybodyAndServesTheExportedCatalogue()
    {
        var service = (FacadeService)Make("FAKE_SERVICE");

        var player = Ask<OnlinePlayerInfo?>(done => service.RegisterUser("ada", "secret", "Ada", (_, player) => done(player)))!;
        var catalogue = Ask<GetItemDefinitionsResponse?>(done => service.ServerGetItemCatalog("any", (_, catalogue) => done(catalogue)))!;

        Assert.Matches(@"^ID:\d{1,4}$", player.PlayerId);
        Assert.Contains(catalogue.Items, item => item.ItemClass == "MonsterSkin");
    }

    private IOnlineService Make(string name)
    {
        File.WriteAllText(Path.Combine(Files.DataFolder, "TestBackendConfig.ini"), $"[URL]\nBaseURL = {_server.Address}\n");
        IOnlineService service = name == "FAKE_SERVICE" ? new FacadeService() : new TestBackendService();
        service.Initialize();
        return service;
    }
}
