/*
 * Follows the game from its launch to the menu, through restarts, and into the alert that a failed
 * step must end in. BeginLaunch returns early, so that a test can wait for a State and interfere
 * there, while Launch goes on to the menu. Tests replace GameManager.PrepareServers before the
 * launch to make the servers fail or wait. UseMatchmaker puts a stub in the matchmaking service's
 * place, and LaunchWithDamagedFile runs the game on assets of which one is missing or broken.
 */
using MonsterFive.Engine;
using MonsterFive.LocalServers;
using MonsterFive.TestKit;

namespace MonsterFive.Game.Tests;

public class StartUpTests : ClientTest
{
    [Fact]
    public void TheLaunchEndsInTheMenuWithThePlayersData()
    {
        Account.Change(player => player.Earn(Currencies.Gold, 734));
        // The tables say which fame leads to which arena.
        GameTables.Load();
        Account.Change(player => player.SetFame(250));

        Launch();

        Assert.Equal(Account.Id, User.PlayerId);
        Assert.Equal(Account.GetCurrency(Currencies.Gold), User.Gold);
        Assert.Equal(5, User.MonsterPool.Count);
        Assert.NotNull(Game.CurrentSeasonData);
        // A fame of 250 belongs to the second arena, and the menu's background has to follow it.
        Assert.Same(Assets.Get<Sprite>("MenuBackgrounds/arena2.jpg"), MainMenuManager.Instance.BackgroundImage);
        // The teams are stored some time after the menu has opened, so the record has to be waited
        // for.
        RunUntil(() => Account.GetRecord()["UserData"]!["Teams"] != null);
        Assert.Contains("Log: GraphicsFormat R8G8B8A8_UNorm supported", Logged);
        Assert.Empty(Errors);
        Assert.DoesNotContain(Logged, line => line.Contains(Game.ClientSessionToken));
    }

    [Fact]
    public void ARestartLogsInAgainAndDoublesNothing()
    {
        Launch();
        var machine = Game.ClientManager;
        var token = Game.ClientSessionToken;
        var announcements = 0;
        MainMenuManager.OnAllPlayerDataRetrievedEvent.Add(() => announcements++);

        machine.RestartGame();
        // The second call comes while the first restart is still under way. It must not add
        // another login, announcement, manager or loading bar.
        machine.RestartGame();
        RunUntilMenu();

        Assert.Equal(1, announcements);
        Assert.NotEqual(token, Game.ClientSessionToken);
        Assert.Single(Scenes.FindAll<GameManager>());
        Assert.Single(Scenes.FindAll<UILoadingBar>());
        Assert.Equal(SocialClient.States.Connected, SocialClientManager.Instance.GetState());
    }

    /// <summary>A login restarts the game, for instance, and its answer may come after the connection has broken.</summary>
    [Fact]
    public void ARestartTakesTheAlertOfTheOldSessionAway()
    {
        Launch();
        GameEvents.AlertAndRestart(NetErrorCode.UNKNOWN);
        AssertAlert("NET_ERR_UNKNOWN");
        Driver.Tap("Alert/Button");

        Game.ClientManager.RestartGame();
        Assert.Null(Alert.Current);
        var alert = new Alert("New", "", "");
        alert.Show();
        // Gives whatever is left of the old alert time to close the new one by mistake.
        Driver.Wait(1);

        Assert.Same(alert, Alert.Current);
    }

    [Theory]
    [InlineData(GameStateTag.INIT)]
    [InlineData(GameStateTag.AUTHENTICATION)]
    [InlineData(GameStateTag.CLIENT_GAMEDATA_RETRIEVAL)]
    [InlineData(GameStateTag.SYSTEM_AVAILABILITY_CHECK)]
    [InlineData(GameStateTag.IN_MENU)]
    public void ARestartDuringTheStartUpIsNotDisturbedByTheOldOne(GameStateTag state)
    {
        BeginLaunch();
        RunUntil(() => State == state);

        Restart();
        // Gives unfinished work of the first start time to disturb the second before the state is
        // checked.
        Driver.Wait(1);

        Assert.Equal(GameStateTag.IN_MENU, State);
        Assert.Single(Logged, line => line.Contains("[MainMenuManager] Initialize"));
    }

    [Fact]
    public void ANewTitleRestartsWithoutTheAlertOfTheOldOne()
    {
        using var menuBuilt = new ManualResetEventSlim();
        using var matchmaker = UseMatchmaker("");
        // The refusal comes last, so that it is the one that completes the loading barrier.
        matchmaker.Answer = _ =>
        {
            // The first request is held until the menu is built and then gets status 0, which
            // stands for maintenance. A later request gets 1, with which the start goes on.
            var isAccepted = menuBuilt.Wait(BusyMachine.Timeout) && matchmaker.Requests.Count == 1;
            return (200, isAccepted ? """{"status":0}""" : """{"status":1}""");
        };
        BeginLaunch();
        RunUntil(() => Logged.Contains("Log: [LoadScene] DONE"));
        var machine = Game.ClientManager;

        // The title changes while the check is still held, so the refusal that follows concerns
        // the old title and must not be shown.
        GameConfig.TITLE_ID = "other";
        menuBuilt.Set();
        RunUntilMenu();

        Assert.NotSame(machine, Game.ClientManager);
        Assert.Null(Alert.Current);
    }

    /// <summary>
    /// Status 0 has a text of its own. Status 3, the unknown 77 and an answer that is no JSON all
    /// count as a failed connection.
    /// </summary>
    [Theory]
    [InlineData("""{"status":0}""", "MAINTENANCE_MSG")]
    [InlineData("""{"status":3}""", "NET_ERR_FAILED_TO_CONNECT")]
    [InlineData("""{"status":77}""", "NET_ERR_FAILED_TO_CONNECT")]
    [InlineData("<html>", "NET_ERR_FAILED_TO_CONNECT")]
    public void ARefusedVersionCheckEndsInItsAlertAndARetry(string answer, string textKey)
    {
        using var matchmaker = UseMatchmaker(answer);
        BeginLaunch();

        AssertAlert(textKey);

        // From here on the check passes, so the alert's button only has to start the game anew.
        matchmaker.Answer = _ => (200, """{"status":1}""");
        PressAlertAndRunUntilMenu();
    }

    [Fact]
    public void TheUpdateAlertOpensTheStoreOnceAndComesBack()
    {
        using var matchmaker = UseMatchmaker("""{"status":2}""");
        var opened = new List<Uri>();
        // The opener is shared by the whole process. It is replaced to catch the address without a
        // browser, and put back once the alert has been pressed.
        var opener = Application.AddressOpener;
        Application.AddressOpener = opened.Add;
        GameConfig.STORE_PAGE_ADDRESS = "https://store.example/monster-five";
        BeginLaunch();

        AssertAlert("UPDATE_MSG").Press();
        // Leaves time for a second opening, which the list below would show.
        Driver.Wait(1);
        Application.AddressOpener = opener;

        AssertAlert("UPDATE_MSG");
        Assert.Equal([new Uri(GameConfig.STORE_PAGE_ADDRESS)], opened);
        Assert.Equal(GameStateTag.ERROR, State);
    }

    [Fact]
    public void WithoutAStorePageTheUpdateAlertLeavesTheGame()
    {
        using var matchmaker = UseMatchmaker("""{"status":2}""");
        BeginLaunch();

        AssertAlert("UPDATE_MSG").Press();
        RunUntil(() => Application.HasQuit);
        // The quit is kept for the whole process, so it is taken back before another test runs.
        Application.ResetQuit();
    }

    [Fact]
    public void ABackEndSaysThatItIsBeingUpdatedUntilItsConfigurationNoLongerDoes()
    {
        Launch();
        Game.ClientManager.RestartGame();
        RunUntil(() => State == GameStateTag.AUTHENTICATION);
        // Holds the request that brings the configuration, so that the test can answer it by hand.
        var answer = HeldRequest.Hold<GetPlayerCombinedInfoResultData?>(
            nameof(IOnlineService.GetPlayerCombinedInfo), () => RunUntil(() => State == GameStateTag.CLIENT_GAMEDATA_RETRIEVAL));
        answer(true, new() { TitleData = new() { ["Config"] = """{"SYSTEM_STATUS":"Updating"}""" } });
        AssertAlert("UPDATING_MSG");

        // Only the held answer said Updating. The retry gets the back end's own configuration and
        // so reaches the menu.
        PressAlertAndRunUntilMenu();
    }

    [Fact]
    public void ServersThatCannotBeStartedEndInAnAlert()
    {
        GameManager.PrepareServers = () => Task.FromException(new IOException("The local servers did not start."));
        BeginLaunch();

        AssertAlert("NET_ERR_FAILED_TO_CONNECT");
    }

    [Fact]
    public void ATitleThatTheBackEndDoesNotKnowIsNamedAsTheReason()
    {
        using var backEnd = new HttpStub { Answer = _ => (400, """{"code":400,"error":"InvalidTitleId","errorCode":1004}""") };
        // No servers are prepared, so the login goes to the stub's address that is set next.
        GameManager.PrepareServers = null;
        GameConfig.PLAYFAB_SERVICE_ADDRESS = backEnd.Address;
        BeginLaunch();

        AssertAlert("NET_ERR_UNKNOWN_TITLE");
    }

    [Fact]
    public void AFolderInWhichNothingCanBeSavedIsNamed()
    {
        GameManager.PrepareServers = () => Task.FromException(new DataFolderException("/full/disk", new IOException("No space left")));
        BeginLaunch();
        RunUntil(() => State == GameStateTag.ERROR);
        Assert.Contains("/full/disk", Alert.Current!.Text);

        // The retry calls PrepareServers again, so the working one has to be back before the
        // button is pressed.
        GameManager.PrepareServers = PrepareServers;
        PressAlertAndRunUntilMenu();
    }

    /// <summary>
    /// A null text means that the file is missing; any other text replaces its content. So one file
    /// is broken and the other is absent.
    /// </summary>
    [Theory]
    [InlineData("Visuals/base.json", "{")]
    [InlineData("BattleStageDefs.json", null)]
    public void AFileWithoutWhichTheGameCannotGoOnIsNamed(string file, string? damagedText)
    {
        LaunchWithDamagedFile(file, damagedText, () =>
        {
            // One file may stop the start while another is needed only for a battle. If the menu
            // does open, a search leads on to the point where the error must come.
            RunUntil(() => IsMenuOpen || State == GameStateTag.ERROR);
            if (IsMenuOpen)
                StartSearch();
            RunUntil(() => State == GameStateTag.ERROR);
        });
        Assert.Contains("Assets/" + file, Alert.Current!.Text);
    }

    [Theory]
    [InlineData("trainerDefaults.json")]
    [InlineData("BattleStageDefs.json")]
    public void AMissingFileIsNotNamedWhenTheConnectionIsLost(string file)
    {
        // The menu opens in spite of the missing file. A connection lost later must be reported as
        // such and not be blamed on the file.
        LaunchWithDamagedFile(file, null, RunUntilMenu);
        GameEvents.AlertAndRestart(NetErrorCode.UNKNOWN);

        AssertAlert("NET_ERR_UNKNOWN");
    }

    [Fact]
    public void ALongWaitIsExplainedUntilItEndsInAnAlert()
    {
        // This task ends only when the test says so, which keeps the game in AUTHENTICATION for as
        // long as needed.
        var servers = new TaskCompletionSource();
        GameManager.PrepareServers = () => servers.Task;
        BeginLaunch();
        RunUntil(() => State == GameStateTag.AUTHENTICATION);
        var notice = Scenes.Find<LongWaitNotice>()!.Object;
        Assert.Null(notice.GetInChildren<RichText>());

        Driver.Wait(LongWaitNotice.Delay + 1);
        Assert.Equal(LocalizationManager.GetLocalizedValue("LongWaitNotice_text"), notice.GetInChildren<RichText>()?.Text);

        servers.SetException(new IOException("The local servers did not start."));
        AssertAlert("NET_ERR_FAILED_TO_CONNECT");
        // The alert replaces the explanation, which has a moment to disappear.
        Driver.Wait(0.2);
        Assert.Null(notice.GetInChildren<RichText>());
    }

    [Fact]
    public void ADamagedRecordEndsInAnAlertInPlaceOfTheMenu()
    {
        Account.Change(player => player.SetText("Candy", "{broken"));
        BeginLaunch();

        AssertAlert("NET_ERR_UNKNOWN");
        // Data that could not be read in full must not count as retrieved.
        Assert.False(MainMenuManager.DataRetrieved);
    }

    [Fact]
    public void TheDataSlotIsCalledOnceWhetherItIsSetEarlyOrLate()
    {
        var poolSizes = new List<int>();
        Launch();
        // The data are already there, so the function is called during the assignment.
        MainMenuManager.Instance.DataRetrievedFunction = (_, _) => poolSizes.Add(User.MonsterPool.Count);
        Assert.Equal([5], poolSizes);

        Game.ClientManager.RestartGame();
        // Right after a restart the data are still to come, so this one has to wait for them. One
        // more entry in the list shows that it was called once.
        MainMenuManager.Instance.DataRetrievedFunction = (_, _) => poolSizes.Add(User.MonsterPool.Count);
        RunUntilMenu();

        Assert.Equal([5, 5], poolSizes);
    }

    [Fact]
    public void ThePlayersOwnConfigurationSetsTheLogLevel()
    {
        Account.Change(player => player.SetText("Config", """{"MinLogLevel":"Warning"}"""));

        Launch();

        Assert.Equal(LogType.Warning, Log.MinimumType);
        // None of these may change the level: an unknown name, a name in the wrong case, two
        // numbers and a list of names. Enum parsing in .NET accepts numbers and lists, so parsing
        // alone is not a sufficient check.
        foreach (var noLevel in new[] { "Verbose", "error", "-1", "0", "Assert, Warning" })
        {
            GameConfig.StoreUserConfig(new() { ["MinLogLevel"] = noLevel });
            Assert.Equal(LogType.Warning, Log.MinimumType);
        }
    }

    [Fact]
    public void OnlyTheLastLanguageChosenBeforeTheLoginIsSent()
    {
        BeginLaunch();
        RunUntil(() => State == GameStateTag.AUTHENTICATION);
        // Neither choice can be sent before the login, so the second must replace the first
        // instead of queuing behind it.
        MainMenuManager.Instance.OnLanguageChanged("es");
        MainMenuManager.Instance.OnLanguageChanged("pt-BR");

        // The first call sends the language in use, as after every login.
        RunUntil(() => Logged.Count(line => line.Contains("ClientUpdateProfileLanguage")) == 2);

        Assert.Equal("pt-BR", Preferences.GetText(LocalizationManager.LanguagePreference));
        // The device keeps the full pt-BR, while the back end's table holds pt.
        Servers.Change(store => Assert.Equal("pt", store.Value<string>($"SELECT language FROM players WHERE id = {User.PlayerId}")));
    }

    [Fact]
    public void OnlyTheNewsWaitForAnAnswerAboutTheLanguage()
    {
        BeginLaunch();
        RunUntil(() => State == GameStateTag.CLIENT_GAMEDATA_RETRIEVAL);

        // The menu has to open although this answer is still held back.
        var answer = HeldRequest.Hold<string>(nameof(IOnlineService.ClientUpdateProfileLanguage), RunUntilMenu);
        RunUntil(() => !Http.IsBusy);
        // With no request under way, the missing news can only be waiting for the held answer.
        Assert.Null(GameDataManager.Instance.News);

        // A failed answer must release the news as well as a good one.
        answer(false, "it failed");
        RunUntil(() => GameDataManager.Instance.News != null);
    }

    [Fact]
    public void ComingBackFromTheBackgroundSetsTheServersTimeAnew()
    {
        Launch();
        // Puts the clock an hour ahead, so that only a newly fetched time can bring it back to
        // within a minute.
        DateTimeHelper.SetReferenceTime(Clock.UtcNow.AddHours(1));

        Application.IsPaused = true;
        Application.IsPaused = false;

        RunUntil(() => DateTimeHelper.UtcNow < Clock.UtcNow.AddMinutes(1));
        Assert.Equal(GameStateTag.IN_MENU, State);
    }

    private void LaunchWithDamagedFile(string file, string? damagedText, Action run)
    {
        var assets = Path.Combine(Files.ProgramFolder, "Assets");
        using var damaged = new TemporaryFolder();
        foreach (var path in Directory.EnumerateFiles(assets, "*", SearchOption.AllDirectories))
        {
            var link = damaged.File(Path.GetRelativePath(assets, path));
            Directory.CreateDirectory(Path.GetDirectoryName(link)!);
            // Links stand in for copies, so the whole folder is built without duplicating the
            // assets.
            File.CreateSymbolicLink(link, path);
        }
        // Removes the link and leaves its target alone. Without this step, writing the damaged
        // text would go through the link into the program's own asset.
        File.Delete(damaged.File(file));
        if (damagedText != null)
            File.WriteAllText(damaged.File(file), damagedText);
        Assets.Open(damaged.Path);
        try
        {
            BeginLaunch();
            run();
        }
        finally
        {
            // Runs even when an assertion fails, and before the temporary folder is disposed, so
            // that the assets do not stay open on a folder that is gone.
            Assets.Open(assets);
        }
    }

    /// <summary>
    /// The caller owns the stub and disposes it. This has to be called before the launch, since it
    /// works through PrepareServers.
    /// </summary>
    private HttpStub UseMatchmaker(string answer)
    {
        var matchmaker = new HttpStub { Answer = _ => (200, answer) };
        GameConfig.OVERRIDE_MATCHMAKING_ADDRESS = 1;
        GameConfig.MATCHMAKING_SERVICE_ADDRESS = "http://127.0.0.1";
        GameManager.PrepareServers = () =>
        {
            var prepared = PrepareServers();
            // Set after PrepareServers has been called, so that the stub's port replaces one which
            // that call has set by the time it returns.
            GameConfig.MATCHMAKING_SERVICE_PORT = matchmaker.Port;
            return prepared;
        };
        return matchmaker;
    }
}
