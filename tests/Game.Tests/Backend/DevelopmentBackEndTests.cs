/*
 * Runs the development service against a stub server in this process. The constructor writes the
 * stub's address into the configuration file and initializes the service; Run then looks up an
 * operation in Calls by name, waits for its callback and returns a short text, or null for a
 * failure. One theory covers operations that send a request, the other those that the service
 * answers itself. The stub records its requests, so tests can check what was sent or that nothing
 * was.
 */
using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

/// <summary>What the development back end offers beyond the interface that the game uses.</summary>
public class DevelopmentBackEndTests : GameTest
{
    /// <summary>One reply that holds the members of every route's result.</summary>
    private const string Reply = """
        {"code":200,"data":{"PlayFabId":"A1","UserInfo":{"PlayFabId":"A1","TitleInfo":{"DisplayName":"Ada"}},
        "Inventory":[{"ItemId":"Monster_1"}],"VirtualCurrency":{"GC":5},"Catalog":[{"ItemId":"Chest_10"}]}}
        """;

    /// <summary>Each operation with arguments. It returns a text made of its result, or null for a failure.</summary>
    private static readonly Dictionary<string, Action<TestBackendService, Action<string?>>> Calls = new()
    {
        ["register"] = (service, done) => service.RegisterUser("ada", "secret", "Ada", (ok, player) => done(Describe(ok, player))),
        ["ticket"] = (service, done) => service.AuthenticateSessionTicket("T1", (ok, player) => done(Describe(ok, player))),
        ["data"] = (service, done) => service.GetUserData("P", ["Teams"], (ok, data) => done(ok ? data!.PlayerId : null)),
        ["inventory"] = (service, done) => service.GetUserInventory("P", (ok, owned) =>
            done(ok ? $"{owned!.PlayerId} {owned.Items[0].ItemId} {owned.Currencies["GC"]}" : null)),
        ["catalogue"] = (service, done) => service.ServerGetItemCatalog(
            "V", (ok, catalogue) => done(ok ? catalogue!.Items[0].ItemId : null)),
        ["internal data"] = (_, done) => ClientApi.GetTitleInternalData(new() { Keys = ["K"] }, _ => done("yes"), () => done(null)),
        ["account"] = (service, done) => service.GetUserAccountInfo("P", (ok, player) => done(Describe(ok, player))),
        ["statistics"] = (service, done) => service.GetPlayerStatistics("P", ["Wins", "Loses"], (_, list) =>
            done(string.Join(' ', list!.Select(each => each.Value)))),
        ["write read-only data"] = (service, done) => service.ServerUpdateUserReadOnlyData("P", [], ok => done(ok ? "yes" : null)),
        ["write statistics"] = (service, done) => service.UpdatePlayerStatistics("P", [], ok => done(ok ? "yes" : null)),
        ["end session"] = (service, done) => service.DeregisterSession("S", ok => done(ok ? "yes" : null)),
        ["add currency"] = (service, done) => service.AddUserVirtualCurrency("P", "GC", 5, ok => done(ok ? "yes" : null)),
        ["grant"] = (service, done) => service.GrantItems([], ok => done(ok ? "yes" : null)),
    };

    private readonly HttpStub _server = new();
    private readonly TestBackendService _service = new();

    /// <summary>
    /// The file must be written before Initialize, which takes the base address from it.
    /// </summary>
    public DevelopmentBackEndTests()
    {
        File.WriteAllText(Path.Combine(Files.DataFolder, "TestBackendConfig.ini"), $"[URL]\nBaseURL = {_server.Address}\n");
        _service.Initialize();
    }

    public override void Dispose()
    {
        // The settings are forgotten so that a later test does not go on with the address of this
        // stub.
        BackendSettings.Forget();
        _server.Dispose();
        base.Dispose();
    }

    /// <summary>
    /// The bodies are compared as text, so the order of the keys and a null that is written out
    /// count too. The player in "data" comes from the reply, A1, while "inventory" returns the id
    /// that was asked for, P.
    /// </summary>
    [Theory]
    [InlineData("register", "/Client/RegisterUser", """{"DisplayName":"Ada","Password":"secret","Username":"ada"}""", "Ada A1")]
    [InlineData("ticket", "/Server/AuthenticateSessionTicket", """{"SessionTicket":"T1"}""", "Ada A1")]
    [InlineData("data", "/Server/GetUserData", """{"IfChangedFromDataVersion":null,"Keys":["Teams"],"PlayFabId":"P"}""", "A1")]
    [InlineData("inventory", "/Server/GetUserInventory", """{"PlayFabId":"P"}""", "P Monster_1 5")]
    [InlineData("catalogue", "/Client/GetCatalogItems", """{"CatalogVersion":"V"}""", "Chest_10")]
    [InlineData("internal data", "/Client/GetTitleInternalData", """{"Keys":["K"]}""", "yes")]
    public void ACallPostsItsRequestAndAnswersWithTheReplyOrAFailure(string call, string route, string request, string answer)
    {
        _server.Answer = _ => (200, Reply);
        Assert.Equal(answer, Run(call));
        Assert.Equal((route, request), (_server.Requests[0].Route, Json.Write(_server.Requests[0].Body)));

        // The HTTP status is still 200. The code inside the body alone makes this a failure.
        _server.Answer = _ => (200, """{"code":401,"status":"Unauthorized","data":null}""");
        Assert.Null(Run(call));
    }

    /// <summary>
    /// The account has its id for a name too. Statistics come from the preferences, where Wins is 7
    /// and Loses, not being set, gives 0. Adding currency and granting items end as failures.
    /// </summary>
    [Theory]
    [InlineData("account", "P P")]
    [InlineData("statistics", "7 0")]
    [InlineData("write read-only data", "yes")]
    [InlineData("write statistics", "yes")]
    [InlineData("end session", "yes")]
    [InlineData("add currency", null)]
    [InlineData("grant", null)]
    public void ACallWithoutARouteIsAnsweredHere(string call, string? answer)
    {
        Preferences.SetInt("Stat_Wins", 7);

        Assert.Equal(answer, Run(call));
        // The answer alone would not show whether the network was used.
        Assert.Empty(_server.Requests);
    }

    /// <summary>
    /// No Answer is set here, so the stub's own reply is what the call has to refuse.
    /// </summary>
    [Fact]
    public void ATicketAnswerWithoutItsPlayerIsAFailure() => Assert.Null(Run("ticket"));

    /// <summary>
    /// Of several ids the last one counts, and it ends at the next colon: "-id:a:b" gives "a".
    /// </summary>
    [Fact]
    public void TheLastIdOnTheCommandLineLogsIn()
    {
        var before = Application.CommandLine;
        Application.CommandLine = ["-id:first", "-id:a:b"];
        _service.Initialize();
        // The command line is shared by the whole process, so it is put back before anything is
        // asserted. The service has read it in Initialize by then.
        Application.CommandLine = before;

        // Whether the login succeeds does not matter; the request that it sent is what gets
        // checked.
        Ask<bool>(done => _service.ClientAuthenticate((ok, _) => done(ok)));

        Assert.Equal("a", (string?)_server.Requests[0].Body["CustomId"]);
    }

    [Fact]
    public void TheSimulatorInTheSceneChoosesThisBackEnd()
    {
        // An instance that already exists would be kept, so it has to go before the simulator
        // enters the scene and Instance is read.
        OnlineServiceHelper.Destroy();

        Scenes.Add(new SceneObject("Simulator") { Components = [new ProgressSimulatorOnline()] });

        Assert.IsType<TestBackendService>(OnlineServiceHelper.Instance);
    }

    /// <summary>
    /// A success without a player would throw here, so a call that reports ok must bring one.
    /// </summary>
    private static string? Describe(bool ok, OnlinePlayerInfo? player) => ok ? $"{player!.DisplayName} {player.PlayerId}" : null;

    private string? Run(string call) => Ask<string?>(done => Calls[call](_service, done));
}
