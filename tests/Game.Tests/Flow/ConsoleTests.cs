/*
 * Tests the game's text commands, first on a bare CommandLine and then through the DebugLogCanvas
 * of a launched client. The client tests submit a line, directly or by simulated keys, and then
 * mostly wait for its effect in the log, on the screen or in a setting, since a command may need
 * many frames or a server's answer. The constructor turns the console on before a test body can
 * launch the game. GameConfig and Display are static and outlive a test, so Dispose sets back what
 * the commands change there.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Game.Tests;

public sealed class ConsoleTests : ClientTest
{
    /// <summary>
    /// Field initializers run before the constructor body, so this still reads the value from
    /// before the constructor writes 1.
    /// </summary>
    private readonly int _formerSwitch = GameConfig.ENABLE_CONSOLE;
    private readonly (int, int) _formerResolution = Display.Resolution;

    public ConsoleTests() => GameConfig.ENABLE_CONSOLE = 1;

    /// <summary>
    /// Single throws unless exactly one console exists, so a use after a restart also proves that
    /// it was neither lost nor doubled.
    /// </summary>
    private static DebugLogCanvas Console => Scenes.FindAll<DebugLogCanvas>().Single();

    /// <summary>
    /// Only the switch and the resolution go back to remembered values; the other display settings
    /// get fixed ones. The base class cleans up last.
    /// </summary>
    public override void Dispose()
    {
        GameConfig.ENABLE_CONSOLE = _formerSwitch;
        Display.VerticalSync = true;
        Display.Resolution = _formerResolution;
        Display.FullScreen = false;
        Display.QualityLevel = 0;
        base.Dispose();
    }

    /// <summary>
    /// Quotes join words into one argument, names match in either case, and outer blanks are
    /// dropped. In the second row the quoted text is empty, so the output starts with the
    /// separator: "|0|2". The two usage rows fail for different reasons: "a 1" lacks the third
    /// argument, and "a 1.5 1" has a fraction where an integer is due.
    /// </summary>
    [Theory]
    [InlineData("echo \"two words\" -3 1.5", "Log: two words|-3|1.5")]
    [InlineData("  ECHO \"\" 0 2  ", "Log: |0|2")]
    [InlineData("echo a 1", "Warning: Usage: echo [text: text] [count: integer] [amount: number]")]
    [InlineData("echo a 1.5 1", "Warning: Usage: echo [text: text] [count: integer] [amount: number]")]
    [InlineData("nothing", "Warning: There is no command \"nothing\". Type \"help\" for a list.")]
    [InlineData("fail", "Exception: broken")]
    public void ALineIsParsedByTheParametersOfItsCommand(string line, string logged)
    {
        var commands = new CommandLine();
        // The usage text is built from this lambda's parameter names and types, so renaming count
        // would change the expected "[count: integer]".
        commands.Add("echo", (string text, int count, float amount) => Log.Info("{0}|{1}|{2}", text, count, amount));
        commands.Add("fail", void () => throw new InvalidOperationException("broken"));
        commands.Execute(line);
        // Only the last line counts. For "fail" this also shows that Execute catches the command's
        // exception and logs it instead of passing it on.
        Assert.Equal(logged, Logged[^1]);
    }

    [Fact]
    public void TypedCommandsReachTheGameAndTheConsoleOutlivesARestart()
    {
        Launch();
        Driver.PressKey(Key.F1);
        Type("levelUpMonster " + GameDataManager.Instance.MonsterDefs["4"].name);
        // Waits for the account's record and not just for the client, so that the new level is
        // stored before the reload begins.
        RunUntil(() => Account.GetRecord()["UserInventory"]!.Any(item => (string?)item.SelectToken("CustomData.Level") == "2"));

        // F1 is not pressed again after this, so the typing below works only if the console is
        // still open after the restart.
        Type("reload");
        RunUntilMenu();
        Assert.Equal(2, User.MonsterPool.Find(monster => monster.monsterRaceID == "4")!.level);
        // Too high a count is cut to the largest allowed: 9 is shown as 4.
        Type("vsync 9");
        Assert.Contains(Console.Object.GetAllInChildren<RichText>(), label => label.Text == "VSyncCount: 4");
    }

    [Fact]
    public void CommandsThatAskAServerTellOfItsAnswer()
    {
        Launch();
        (string Line, string Answer)[] cases =
        [
            ("CombiReq", "CombiReq Success player " + User.PlayerId),
            ("GetLeaderboard", "#4["),
            ("test_ad_chest", "\"Gold\""),
            ("init_shop", "Initialized shop"),
            ("send_report", "User report created successfully"),
            ("clearDataCache", "Deleted "),
        ];
        // The cases share one launch and one growing log. An answer that an earlier line already
        // contains would end its wait at once and prove nothing, so each text has to be peculiar
        // to its command.
        foreach (var (line, answer) in cases)
        {
            Console.Submit(line);
            RunUntil(() => Logged.Any(logged => logged.Contains(answer)));
        }
        Assert.Empty(Errors);
    }

    [Fact]
    public void CommandsForTheDeviceAndTheScreenHaveTheirEffect()
    {
        // Without a store page nobody is asked for a rating.
        GameConfig.STORE_PAGE_ADDRESS = "https://store.example/monster-five";
        Launch();
        (string Line, Func<bool> IsDone)[] cases =
        [
            ("social_logs 2", () => GameConfig.ENABLE_SOCIAL_LOGS == 2),
            ("show_netdebug 3", () => GameConfig.SHOW_NETDEBUG == 3),
            ("showperf 1", () => Scenes.Find<UIPerformanceStats>()!.Object.Get<Canvas>()!.Enabled),
            ("res 1600 900", () => Display.Resolution == (1600, 900) && Display.FullScreen),
            ("quality 2", () => Display.QualityLevel == 2),
            ("notification_test 5", () => HasLogged("Scheduled notification with id: ")),
            ("viewLocalNotifications", () => HasLogged("Notification body: A test notification.")),
            ("show_ad", () => HasLogged("Ad Finished: Default")),
            ("ShowMediationTestSuite", () => HasLogged("no test suite")),
            ("toast \"Warm bread\"", () => Shows("Warm bread")),
            ("popup Oven \"Still hot\"", () => Shows("Oven") && Shows("Still hot")),
            ("debugShowRatePopup", () => RateUsManager.Instance.HasShownRateUsPopup),
            ("show_report", () => Scenes.Find<UIReportingPopup>()!.State == UIReportingPopup.ReportFormState.ShowingForm),
        ];
        foreach (var (line, isDone) in cases)
        {
            Console.Submit(line);
            // The condition is polled while the game runs on; the line is passed along to name
            // what was awaited.
            Driver.WaitUntil(isDone, line);
        }
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData("learnSkill Nobody 1", "Monster Nobody doesn't exist")]
    [InlineData("enableVsAI", "the macro SERVER is not active")]
    [InlineData("buy_item nothing", "request custom data: {\"UID\":\"nothing\"}")]
    public void ACommandThatCannotBeCarriedOutLogsWhy(string line, string reason)
    {
        Launch();
        Console.Submit(line);
        // The reason is awaited, not checked at once, because it may be logged some frames after
        // the line was submitted.
        RunUntil(() => Errors.Any(error => error.Contains(reason)));
    }

    [Fact]
    public void ABattleIsNotLeftForAnotherServerButCanBeCutOff()
    {
        Launch();
        StartSearch();
        RunUntilBattle();

        // During a battle the ticket has to stay as it is, since the client still belongs to the
        // match it stands for.
        Console.Submit("connect stranger");
        Assert.NotEqual("stranger", Game.ClientManager.MatchmakingTicket);

        Console.Submit("disconnect 5");
        AssertAlert("NET_ERR_DISCONNECTED_FROM_GAMESERVER");
    }

    [Fact]
    public void TheMenuGoesOnAfterItsAssetsWereUnloaded()
    {
        Launch();
        var isHeard = false;
        // Added before the assets are unloaded: the commands below have to drop this handler, so
        // that raising the event no longer reaches it.
        BattleEvents.ClientOnAllMonstersReady.Add(() => isHeard = true);

        Console.Submit("unload_assets");
        Console.Submit("refreshSocialData");
        BattleEvents.ClientOnAllMonstersReady.Raise();
        // Gives failures that come some frames later the time to show up in Errors.
        Driver.Wait(1);

        Assert.False(isHeard);
        Assert.True(IsMenuOpen);
        Assert.Empty(Errors);
    }

    [Fact]
    public void UnloadingAssetsFreesOnlyThePortraitsThatNoImageShows()
    {
        Launch();
        var abandoned = new Image();
        GameDataUtils.SetImageWithMonsterHead(abandoned, new("1", "frost")).Forget();
        Driver.WaitUntil(() => abandoned.Sprite != null, "the portrait");
        // Asking for no head gives up the portrait but leaves the old Sprite on the image, which
        // is how its texture can be examined below.
        GameDataUtils.SetImageWithMonsterHead(abandoned, null).Forget();
        var waiting = new Image();
        // This load is deliberately not awaited, so the unloading happens while the image may
        // still be waiting; its portrait has to arrive all the same.
        GameDataUtils.SetImageWithMonsterHead(waiting, new("2", "frost")).Forget();

        Console.Submit("unload_assets");
        Driver.OpenTeamPage();

        Assert.True(abandoned.Sprite!.Texture.IsDestroyed);
        Assert.NotNull(waiting.Sprite);
        var heads = Driver.Find("TeamPage")!.GetAllInChildren<HeadFace>().Select(head => head.Image.Sprite!.Texture).ToList();
        // Without this, the next check would also pass on a page without heads.
        Assert.NotEmpty(heads);
        Assert.DoesNotContain(heads, head => head.IsDestroyed);
    }

    /// <summary>
    /// The text has to match in full and its object has to be shown; a hidden label does not count.
    /// </summary>
    private static bool Shows(string text) => Scenes.FindAll<RichText>().Any(label => label.Text == text && label.Object.IsShown);

    private bool HasLogged(string text) => Logged.Any(line => line.Contains(text));

    private void Type(string line)
    {
        Driver.Type(line);
        Driver.PressKey(Key.Enter);
    }
}
