/*
 * Launches the game at a chosen tutorial progress and disturbs a single step: the player wanders
 * off, an answer fails, or the stored account differs from what the client believes. Account edits
 * the stored record, HeldRequest keeps back an answer so that the test can give it, and PlayUntil
 * or RunUntil moves the game to the next point of interest. Tests often finish with a restart,
 * which shows whether the progress was stored and not just displayed. The frame hook at the end
 * measures the time spent on requests.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Game.Tests;

/// <summary>Single steps, where the player strays or the back end does not answer as hoped.</summary>
public sealed class StepTests : TutorialTest
{
    /// <summary>Game time for which a request was under way.</summary>
    private double _requestTime;

    private TutorialPlayer Player => field ??= new(Driver);

    /// <summary>
    /// Looked up at each use, because a change of scene brings another object.
    /// </summary>
    private static TutorialUtils Utils => Scenes.Find<TutorialUtils>()!;

    private static string ShownStarter => Driver.Find("StarterPick/Name")!.Get<RichText>()!.Text;

    [Fact]
    public void ASlowPlayerWinsWithinThreeMinutesOfTheLaunch()
    {
        // An account without items must manage the first battle too.
        Account.Change(record => record.GetItems().ForEach(record.Remove));
        var launchTime = Clock.GameTime;
        LaunchAt(0);

        PlayUntil(new(Driver) { ThinkingTime = 3 }, () => Driver.Find("UIEndBattleScreen_victory") != null);

        // Responses take as long when the game runs fast, so the wait for them counts in real seconds.
        var playersTime = Clock.GameTime - launchTime - _requestTime + _requestTime / UsualSpeed;
        // With 100 seconds of game time, 20 of them under requests, and a speed of 10, this counts
        // 100 - 20 + 2 = 82 seconds.
        Assert.InRange(playersTime, 0, 180);
    }

    [Theory]
    [InlineData("ShopTab")]
    [InlineData("FriendsTab")]
    [InlineData("CurrenciesPanel/Gems/plus")]
    [InlineData("PlayerName")]
    public void WhatTheTutorialLocksSaysWhenItOpens(string locked)
    {
        LaunchAt(3);
        RunUntil(() => Driver.Find("ShopTab")!.Get<Button>()!.Face.IsLocked);
        // Between two lessons nothing else covers the menu.
        Scenes.Find<StepMachine>()!.Controller = null;
        // The controller is taken away first, so that no lesson puts its screens back before the
        // tap.
        Scenes.Find<TutorialManager>()!.HideAllTutorialScreens();

        Driver.Tap(locked);

        Assert.Equal(LocalizationManager.GetLocalizedValue("Refusals_academy"), Driver.Find("Toast")!.GetAllInChildren<RichText>()[0].Text);
        Assert.Null(Driver.Find("ShopPage"));
    }

    [Theory]
    [InlineData(9, "PleaseOpenChest")]
    [InlineData(10, "PleaseOpenEgg")]
    public void TheGreyBattleButtonSaysWhatComesFirst(int step, string reasonKey)
    {
        LaunchAt(step);
        // The tip shows that the step has set up the menu; a tap before that could meet a button
        // without its reason.
        RunUntil(() => Scenes.Find<TutorialMenuSceneLinker>() is { TutorialTip.Active: true });

        Driver.Tap("BattleButton");

        // Exactly one toast may be on screen, and the tap must not have started a search.
        Assert.Equal(LocalizationManager.GetLocalizedValue(reasonKey), Assert.Single(Scenes.FindAll<ToastFace>()).Text);
        Assert.False(MatchMakerManager.Instance.IsMatchmaking);
    }

    [Fact]
    public void AStarterThatIsNotConfirmedIsShownAgain()
    {
        LaunchAt(0);
        PlayUntil(Player, () => TutorialState is Tutorial0_StarterElection);
        // Previous leads from the first starter to Jarrimp, Next from there to Ovenkin, and
        // another Next to the starter with race 4, which is the id expected at the end.
        Driver.Tap("StarterPick/Previous");
        Assert.Equal("Jarrimp", ShownStarter);
        Driver.Tap("StarterPick/Choose");

        // Declining must bring back the starter that was shown, not the first one.
        Driver.Tap("Narrator/Cancel");
        Driver.WaitFor("StarterPick/Choose");
        Assert.Equal("Jarrimp", ShownStarter);
        Driver.Tap("StarterPick/Next");
        Assert.Equal("Ovenkin", ShownStarter);
        Driver.Tap("StarterPick/Next");
        Driver.Tap("StarterPick/Choose");
        Driver.Tap("Narrator/Accept");

        Assert.Equal(4, Preferences.GetInt("StarterMonsterRaceId"));
    }

    [Fact]
    public void WhoHasAnAccountLogsInInsteadOfChoosingAStarter()
    {
        // A fresh address for each run, so that registering can't collide with an existing
        // account.
        var email = $"{Guid.NewGuid():N}@example.org";
        var registered = Servers.LogIn();
        registered.Call("/Client/AddUsernamePassword", new { Username = "ann", Email = email, Password = "pickled-kite" });
        LaunchAt(0);
        PlayUntil(Player, () => TutorialState is Tutorial0_StarterElection);

        Driver.Tap("StarterPick/Settings");
        Driver.Tap("UIOptionsPopup/Account");
        Driver.Type(email);
        Driver.Tap("Login/Password");
        Driver.Type("pickled-kite");
        Driver.Tap("Login/Submit");

        // Comparing the id proves that the menu belongs to the registered account and not to the
        // one the launch created.
        RunUntil(() => IsMenuOpen && User.PlayerId == registered.Id);
        Assert.Null(TutorialState);
        Assert.Empty(Errors);
    }

    [Fact]
    public void AnUnansweredStarterRequestIsRepeatedAfterAPause()
    {
        LaunchAt(0);
        PlayUntil(Player, () => TutorialState is Tutorial0_GoodChoice);
        // Hold runs the action and returns the callback of the request that it made, so the test
        // decides when and how the request is answered.
        var answer = HeldRequest.Hold(((Tutorial0_GoodChoice)TutorialState!).TryToUploadSelection);

        var failureTime = Clock.GameTime;
        // Null means that the failure did not trigger another request at once. The next state must
        // then be at least two seconds of game time away.
        Assert.Null(HeldRequest.Hold(() => answer(false, null)));
        RunUntil(() => TutorialState is Tutorial0_LetsBattle);

        Assert.True(Clock.GameTime - failureTime >= 2);
    }

    [Fact]
    public void AFirstSearchThatIsRefusedEndsInTheAlertAndNotOnTheSearchScreen()
    {
        LaunchAt(0);

        // Moves on from step 0 without playing it, which leads to a search that the back end
        // refuses.
        Utils.AdvanceToNextTutorial();

        RunUntil(() => Alert.Current != null);
        Assert.Null(Driver.Find("tutorialMatchmakingScreen"));
        PressAlertAndRunUntilMenu();
        RunUntil(() => TutorialState is Tutorial0_Wellcome);
    }

    [Fact]
    public void TheFirstSearchLooksTheSameAfterTheChangeOfScene()
    {
        LaunchAt(1);

        RunUntil(() => TutorialUtils.IsInArena);

        // An alpha of 1 means that the effect is fully there on arrival and doesn't fade in a
        // second time.
        Assert.Equal(1, Utils.TutorialMatchmakingScreenLoadingEffect.Get<GroupFader>()!.Alpha);
    }

    [Fact]
    public void TheChestIsPointedAtOverAnyPopupAndCountsThoughAnotherTakesItsSlot()
    {
        // Two chests, so that the other one can move into the first slot once the first is opened.
        Account.Own("Chest_1");
        Account.Own("Chest_10");
        LaunchAt(2);
        Driver.Tap("Settings");
        Driver.Tap("UIOptionsPopup/Language");
        // MaxValue marks a chest whose countdown has not begun. The language popup stays open
        // meanwhile, and the player must still get to the chest.
        RunUntil(() => User.Chests.Exists(chest => chest.StartUnlockingTimestamp != DateTime.MaxValue));

        PlayUntil(Player, () => TutorialState is Tutorial3_GoToTeamBuilder);

        // The slot is occupied again, so the step can't have relied on its being empty.
        Assert.NotEqual(ContainerState.Empty, Scenes.Find<TutorialMenuSceneLinker>()!.FirstChestSlot!.currentState);
        Assert.Equal(0, Scenes.Find<UIClientOffline>()!.GetPopupStackCount());
        Assert.Empty(Errors);
    }

    [Fact]
    public void TheChestIsReadyWithinTwoSeconds()
    {
        Account.Own("Chest_1");
        LaunchAt(2);
        RunUntil(() => TutorialState is Tutorial_WaitingForChest);

        var slot = Scenes.Find<TutorialMenuSceneLinker>()!.FirstChestSlot!;
        // Compares the two timestamps, not the time that passes, so the speed of the game has no
        // influence.
        Assert.Equal(2, (slot.m_unlockTime - slot.m_chestData!.StartUnlockingTimestamp).TotalSeconds, tolerance: 0.5);
    }

    [Theory]
    [InlineData(9, "Creating a fake one")]
    [InlineData(10, "adding a fake one")]
    public void AMissingChestOrEggIsMadeUpAndOpens(int step, string logLine)
    {
        LaunchAt(step);

        Player.PlayUntil(() => User.tutorialProgress == step + 1);

        // The log shows that the replacement was made; the restart then shows that the step's
        // progress was stored as well.
        Assert.Contains(Logged, line => line.Contains(logLine));
        Restart();
        Assert.Equal(step + 1, User.tutorialProgress);
    }

    [Fact]
    public void ACountdownThatRunsIsNotStartedAnew()
    {
        Account.Own("Egg_0");
        LaunchAt(6);
        RunUntil(() => Logged.Any(line => line.Contains("Started unlocking this egg")));
        var start = User.Eggs[0].StartUnlockingTimestamp;

        // Starts the step a second time while the egg is already counting down; its start time
        // must stay the same.
        Scenes.Find<TutorialManager>()!.Initialize();
        RunUntil(() => TutorialState is Tutorial6_WaitingForEgg);

        Assert.Equal(start, User.Eggs[0].StartUnlockingTimestamp);
    }

    [Fact]
    public void AnEggThatDoesNotHatchIsPointedAtAgain()
    {
        // Started an hour ago, so the egg can be hatched without waiting.
        Account.StartEgg(Account.Own("Egg_0"), minutesAgo: 60);
        LaunchAt(6);
        PlayUntil(Player, () => Driver.Find("HandPointer") != null);

        // The tap's request is answered with a failure. The hand must return and the progress stay
        // at 6 until a second try succeeds.
        HeldRequest.Hold(() => Driver.Tap("Chests/Egg"))(false, null);
        RunUntil(() => Driver.Find("HandPointer") != null);

        Assert.Equal(6, User.tutorialProgress);
        PlayUntil(Player, () => User.tutorialProgress == 7);
        Assert.Equal(6, User.MonsterPool.Count);
    }

    /// <summary>
    /// With null the account has no egg at all when step 10 begins.
    /// </summary>
    [Theory]
    [InlineData("Egg_1")]
    [InlineData(null)]
    public void AnEggWhoseTimeDidNotStartHatchesAfterARestart(string? item)
    {
        if (item != null)
            Account.Own(item);
        Account.Change(record => record.SetText(GameConfig.TUTORIAL_PROGRESS_KEY, "10"));
        BeginLaunch();
        RunUntil(() => Scenes.Current == MenuScene.Name);
        // Here Hold spans the whole wait, catches the request made on the way into the state and
        // fails it. The alert that follows leads back to the menu, where the step must work.
        HeldRequest.Hold(() => RunUntil(() => TutorialState is Tutorial_WaitingForEgg))(false, null);

        Player.PlayUntil(() => Alert.Current != null);
        PressAlertAndRunUntilMenu();
        Player.PlayUntil(() => User.tutorialProgress == 11);
    }

    /// <summary>The answer to the level-up or the hatching was lost.</summary>
    [Theory]
    [InlineData(3)]
    [InlineData(6)]
    public void AStepThatWasDoneUnnoticedIsLeftByARestart(int step)
    {
        var egg = Account.Own("Egg_0");
        Account.StartEgg(egg, minutesAgo: 60);
        LaunchAt(step);
        // Changes the stored record behind the running client: egg and gold are gone and the
        // progress is one further. The client still tries the old step, runs into the alert and
        // must take up the stored progress on return.
        Account.Change(record =>
        {
            record.Remove(record.FindItem(egg)!);
            record.TryPay(Currencies.Gold, record.GetCurrencies()[Currencies.Gold]);
            record.SetText(GameConfig.TUTORIAL_PROGRESS_KEY, $"{step + 1}");
        });

        Player.PlayUntil(() => Alert.Current != null);
        PressAlertAndRunUntilMenu();

        Assert.Equal(step + 1, User.tutorialProgress);
    }

    [Fact]
    public void WhoStraysFromTheLevelUpOrIsRefusedIsLedBack()
    {
        LaunchAt(3);
        PlayUntil(Player, () => TutorialState is Tutorial3_SelectMonster);
        Driver.Tap("HomeTab");
        // Tapped by position, so the touch lands there whatever covers the tab. Neither the shop
        // nor a search may open.
        Driver.Tap(Driver.GetMiddle(Driver.Find("ShopTab")!));
        Driver.Tap(Driver.GetMiddle(Driver.Find("BattleButton")!));
        Assert.IsType<Tutorial3_ReturnToTeamBuilder>(TutorialState);
        Assert.NotNull(Driver.Find("HomePage"));
        Assert.False(MatchMakerManager.Instance.IsMatchmaking);

        PlayUntil(Player, () => TutorialState is Tutorial3_LevelUpMonster);
        Assert.False(Driver.WaitFor("EditorGold/plus").Get<Button>()!.IsUsable);
        // Closing the editor without levelling up must return to the choice of a monster.
        Driver.Tap("UIMonsterEditorPopup/Close");
        RunUntil(() => TutorialState is Tutorial3_SelectMonster);

        PlayUntil(Player, () => TutorialState is Tutorial3_LevelUpMonster);
        // A refused level-up must leave the player in the same lesson, able to try again.
        HeldRequest.Hold(() => Driver.Tap("LevelUp"))(false, null);
        Driver.Wait(1);
        Assert.IsType<Tutorial3_LevelUpMonster>(TutorialState);

        PlayUntil(Player, () => User.tutorialProgress == 4);
        Restart();
        Assert.Equal(4, User.tutorialProgress);
    }

    [Fact]
    public void TheHandLeadsToTheLevelUpAndKeepsOffWhatCoversItsTarget()
    {
        LaunchAt(3);
        PlayUntil(Player, () => TutorialState is Tutorial3_SelectMonster);
        RunUntil(() => Utils.HandPointer.Active);

        // The popup covers the hand's target, so the hand must vanish until the popup is closed.
        Driver.Tap("Settings");
        RunUntil(() => !Utils.HandPointer.Active);
        Driver.Tap("UIOptionsPopup/Close");
        TapTheHand();
        RunUntil(() => TutorialState is Tutorial3_LevelUpMonster);
        Driver.Wait(1);
        TapTheHand();

        RunUntil(() => Driver.Find(nameof(UILevelUpWindow)) != null);
        Assert.False(Utils.HandPointer.Active);

        // Taps the middle of the hand itself, which shows that it points at something that reacts.
        // The hand can be hidden for a while, hence the wait.
        void TapTheHand()
        {
            RunUntil(() => Utils.HandPointer.Active);
            Driver.Tap(Driver.GetMiddle(Utils.HandPointer));
        }
    }

    [Fact]
    public void ABattleThatEndsUnderALessonLeavesItsResultWithinReach()
    {
        LaunchAt(7);
        PlayUntil(Player, () => Driver.Find("HandPointer") != null);

        // Ends the battle from outside while the lesson still has its shade and hand on screen.
        Scenes.Find<Battle>()!.CurrentState = Battle.States.POSTBATTLE;
        RunUntil(() => TutorialState is Tutorial7_BeatEnemy);
        Driver.Wait(1);

        Assert.Null(Driver.Find("GreyScreen") ?? Driver.Find("Narrator") ?? Driver.Find("HandPointer"));
    }

    [Fact]
    public void AHighlightLeavesAnElementAsItFoundIt()
    {
        Launch();
        var page = Driver.Find("HomePage")!;
        var button = Driver.Find("BattleButton")!;

        // The page has a canvas of its own and the button has none, so the two cover both ways of
        // lifting an element.
        foreach (var element in new[] { page, button })
        {
            Utils.HighLightElement(element);
            // Null releases no element: the button stays in reach and the rest stays shaded until
            // the element itself is passed.
            Utils.DisableHighLight(null);
            Assert.True(Driver.IsInReach(button));
            Assert.False(Driver.IsInReach(Driver.Find("Settings")!));
            Utils.DisableHighLight(element);
        }

        // The page keeps its canvas but loses the order it was given; the canvas added to the
        // button is gone.
        Assert.Null(page.Get<Canvas>()!.Order);
        Assert.Null(button.Get<Canvas>());
        Assert.Null(Driver.Find("GreyScreen"));
    }

    [Fact]
    public void AStepWithoutMonstersGoesOnOnceThePlayersDataIsThere()
    {
        Account.Change(record => record.GetItems().ForEach(record.Remove));
        LaunchAt(8);

        RunUntil(() => TutorialState is Tutorial8_IntroduceYourself);
        // The step waits for the data through this callback, which must be cleared once used.
        Assert.Null(MainMenuManager.Instance.DataRetrievedFunction);
    }

    [Fact]
    public void AMenuThatIsLoadedAgainStartsTheStepAnewWithThePlayersData()
    {
        LaunchAt(3);
        PlayUntil(Player, () => TutorialState is Tutorial3_SelectMonster);

        // Loading the scene alone must not resume the tutorial; the step begins again only when
        // the event raised below reports the data.
        TutorialUtils.GoToMenuScene();
        Driver.Wait(1);
        Assert.Null(TutorialState);
        MainMenuManager.OnAllPlayerDataRetrievedEvent.Raise();

        RunUntil(() => TutorialState is Tutorial3_GoToTeamBuilder);
        Assert.Empty(Errors);
    }

    [Fact]
    public void TheEndIsReportedOnce()
    {
        var reports = 0;
        LaunchAt(17);
        AnalyticsEvents.TutorialCompleted.Add(Count);

        PlayUntil(Player, () => TutorialPlayer.IsTutorialOver);

        // Unsubscribes, so that the handler does not stay on the shared event after the test.
        AnalyticsEvents.TutorialCompleted.Remove(Count);
        Assert.Equal(1, reports);

        void Count() => reports++;
    }

    /// <summary>
    /// Neither value has a step. 18 must be reported as one error, while -1 is accepted silently.
    /// </summary>
    [Theory]
    [InlineData(18, 1)]
    [InlineData(-1, 0)]
    public void AProgressWithoutAStepShowsNothing(int progress, int errors)
    {
        LaunchAt(progress);
        Driver.Wait(1);

        Assert.Null(TutorialState);
        Assert.Equal(errors, Errors.Count());
    }

    /// <summary>
    /// Adds up the game time of frames that end with a request still open. The test of the slow
    /// player converts this sum to real seconds.
    /// </summary>
    protected override void RunFrame()
    {
        base.RunFrame();
        if (Http.IsBusy)
            _requestTime += Clock.FrameTime;
    }
}
