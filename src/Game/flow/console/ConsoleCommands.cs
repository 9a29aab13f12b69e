/*
 * Binds console command names to the private methods of this class. OnWake registers them with the
 * CommandLine of the DebugLogCanvas on the same object, which then converts the typed words and
 * calls the method. Most methods pass straight on to a manager, the interface or a game event.
 * Those that return a task have its failure logged by the command line.
 */
using System.Net;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>What developers can type into the console. Nothing else calls these operations.</summary>
public sealed partial class ConsoleCommands : Component
{
    private const int LocalBattlePort = 7777;

    private static UserData User => GameManager.Instance.UserData;

    /// <summary>
    /// Looked up at each use, so no shop of an unloaded scene is kept. Outside the menu the
    /// exception ends up in the log through the command line.
    /// </summary>
    private static ShopController Shop =>
        Scenes.Find<ShopController>() ?? throw new InvalidOperationException("The shop exists in the menu only.");

    protected override void OnWake()
    {
        // The canvas must be on the same object, as its Build method arranges. Its CommandLine is
        // created with the canvas itself, so it doesn't matter which of the two components wakes
        // first.
        var commands = Object.Get<DebugLogCanvas>()!.Commands;
        // A new name must differ from the others, and from help, by more than case. The method's
        // parameter names and types appear in the help text, so renaming a parameter changes what
        // developers read.
        commands.Add("buy_item", BuyItem);
        commands.Add("ShowMediationTestSuite", ShowMediationTestSuite);
        commands.Add("debugShowRatePopup", DebugShowRatePopup);
        commands.Add("reload", Reload);
        commands.Add("enableVsAI", EnableVsAI);
        commands.Add("social_logs", SetSocialLogs);
        commands.Add("CombiReq", CombiReq);
        commands.Add("ConnectToSocial", ConnectToSocial);
        commands.Add("learnSkill", LearnSkill);
        commands.Add("levelUpMonster", LevelUpMonster);
        commands.Add("openChest", OpenChest);
        commands.Add("clearDataCache", ClearDataCache);
        commands.Add("GetLeaderboard", GetLeaderboard);
        commands.Add("offlineTest", OfflineTest);
        commands.Add("show_netdebug", ShowNetDebug);
        commands.Add("showperf", ShowPerf);
        commands.Add("refreshSocialData", RefreshSocialData);
        commands.Add("notification_test", ScheduleNotification);
        commands.Add("viewLocalNotifications", ViewLocalNotifications);
        commands.Add("show_ad", ShowTestAd);
        commands.Add("test_ad_chest", TestAdChest);
        commands.Add("disconnect", Disconnect);
        commands.Add("vsync", SetVSync);
        commands.Add("res", SetResolution);
        commands.Add("quality", SetQuality);
        commands.Add("toast", ShowToast);
        commands.Add("unload_assets", UnloadAssets);
        commands.Add("cg_collect", GCollect);
        commands.Add("popup", ShowPopup);
        commands.Add("connect", Connect);
        commands.Add("init_shop", InitializeShop);
        commands.Add("show_report", ShowReportWindow);
        commands.Add("send_report", CreateUserReport);
    }

    private static void BuyItem(string itemUID) => Shop.DebugBuyItem(itemUID);

    private static async Task InitializeShop()
    {
        Log.Info("Initializing shop...");
        await Shop.Initialize();
        // Reached when initialization succeeds; after an exception the log shows the error
        // instead.
        Log.Info("Initialized shop");
    }

    private static void DebugShowRatePopup()
    {
        // Both stored values are set before the event is raised, so its listeners see a popup that
        // is due and hasn't been shown.
        RateUsManager.SetPlayerNumber(RateUsManager.HasShownKey, 0);
        RateUsManager.SetPlayerNumber(RateUsManager.ShouldShowKey, 1);
        GameEvents.TryShowingRateUsPopup.Raise();
    }

    private static void Reload() => GameManager.Instance.ClientManager.RestartGame();

    private static void EnableVsAI() => Log.Error("Careful, you are going to play a local battle but the macro SERVER is not active!");

    private static void SetSocialLogs(int how) => GameConfig.ENABLE_SOCIAL_LOGS = how;

    private static void ShowNetDebug(int how) => GameConfig.SHOW_NETDEBUG = how;

    /// <summary>
    /// Zero hides the figures and any other number shows them. UIPerformanceStats reads the value
    /// at every step, so the change needs no restart.
    /// </summary>
    private static void ShowPerf(int how) => GameConfig.DEBUG_SHOWPERF = how;

    private static Task RefreshSocialData() => SocialClientManager.Instance.RequireClient().RefreshPlayerDataAsync();

    /// <summary>Joins a battle server on this machine; the typed text serves as the ticket.</summary>
    private static void Connect(string playerId) =>
        GameManager.Instance.ClientManager.TryJoinGameServer(IPAddress.Loopback.ToString(), LocalBattlePort, playerId, arenaId: "");

    /// <summary>Disconnects immediately; the timeout is ignored.</summary>
    private static void Disconnect(float timeout) => NetClient.Connection?.Disconnect();

    /// <summary>
    /// A text with spaces needs quotes: toast Hello there has two arguments for one parameter and
    /// gets the usage line instead.
    /// </summary>
    private static void ShowToast(string text) => UISystem.ShowToast(text);

    private static void ShowPopup(string title, string message) => UISystem.ShowPopup(title, message);

    private static void ShowReportWindow() => GameEvents.TryShowingUserReportPopup.Raise();

    private static async Task CreateUserReport()
    {
        Log.Info("Creating user report...");
        var isSent = await ReportingManager.Instance.CreateAndSendUserReport("Test", User.PlayerId, "Test summary", "Test description");
        Log.Info("User report created " + (isSent ? "successfully" : "with error"));
    }

    // These three are accepted and have no effect.
    private static void ConnectToSocial(string ip, int port) { }

    private static void OpenChest(int chestIndex) { }

    private static void OfflineTest() { }
}
