/*
 * Drives the game through its screen to check how chests are unlocked, opened early for gems,
 * bought, refused and shown in the reward window. A test usually shapes the account, calls Launch
 * so that the client loads it, then taps slots and checks their faces, the gems and the log.
 * Changes through Account after Launch reach only the back end, and changes to User only the
 * client, which is how tests make the two disagree. OnUpdatePlayerData then has the menu look at
 * the client's data again. HeldRequest delays an answer or puts a chosen one in its place.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Game.Tests;

public class ChestTests : RewardTest
{
    /// <summary>
    /// The account starts with a Chest_10 and 50 gems, so the added Chest_11 lands in the second
    /// slot. While the first counts down, the second can only say that it cannot be unlocked yet.
    /// </summary>
    [Fact]
    public void OneChestUnlocksAtATimeAndOpensEarlyForGems()
    {
        Account.Own("Chest_11");
        Launch();
        TapSlot("Chest1", ChestState.Unlockable);
        Driver.Tap("UIChestActionsPopup/Unlock");
        // The popup must be gone as well, or the next lookup could still find the one of the first
        // chest.
        RunUntil(() => User.ChestUnlocking != "" && Driver.Find("UIChestActionsPopup") == null);

        TapSlot("Chest2", ChestState.Locked);
        Assert.NotNull(Driver.Find("UIChestActionsPopup/CantUnlockYet"));
        Driver.PressKey(Key.Escape);
        TapSlot("Chest1", ChestState.Waiting);
        // Two quick taps must pay only once: the whole wait costs 3 gems, so 47 are left and not
        // 44.
        TapTwice("UIChestActionsPopup/Accelerate");
        Assert.Equal(50 - 3, User.Gems);
        Driver.PressKey(Key.Escape);
        Assert.Equal(0, Home.GetPopupStackCount());
        Driver.CollectChest();

        // The opened chest leaves the list and the other moves up, so Chest_11 now stands in slot
        // 1 and slot 2 is empty.
        RunUntilSlot("Chest1", ChestState.Unlockable);
        Assert.Equal(ChestState.Empty, Face("Chest2").State);
        AssertBalancesAgree();
        Assert.Empty(Errors);
    }

    [Fact]
    public void AChestWhoseTimeEndsUnderItsPopupOpensForNothing()
    {
        // A Chest_10 takes 7 minutes. After 3.5 of them half the wait is left, so the price lies
        // at 1 or 2 gems instead of the full 3.
        Account.StartChest(Account.Find("Chest_10"), minutesAgo: 3.5);
        Launch();
        TapSlot("Chest1", ChestState.Waiting);
        Assert.InRange(int.Parse(Driver.Find("UIChestActionsPopup/Actions")!.Get<ContainerActionsFace>()!.Price.Text), 1, 2);

        // Both sides are moved to the end of the wait while the popup stays up: the record so that
        // the back end agrees to the opening, the slot so that the popup changes from a price to a
        // free Open.
        Account.StartChest(Account.Find("Chest_10"), minutesAgo: 7);
        Driver.Find("Chests/Chest1")!.Get<UIChestSlot>()!.SetUnlockTime(Clock.UtcNow);
        Driver.Tap("UIChestActionsPopup/Open");

        Assert.Equal(("", 50), (User.ChestUnlocking, User.Gems));
        Driver.CollectChest();
        AssertBalancesAgree();
    }

    /// <summary>
    /// The client loads a start 2 minutes ago and counts 5 minutes left, but the back end is then
    /// given a start 5 minutes ago and sees only 2 left. The two may reckon different prices, and
    /// the balances must still agree once the chest is open.
    /// </summary>
    [Fact]
    public void APriceThatFallsOnTheWayToTheBackEndIsSettled()
    {
        var chest = Account.Find("Chest_10");
        Account.StartChest(chest, minutesAgo: 2);
        Launch();
        Account.StartChest(chest, minutesAgo: 5);
        TapSlot("Chest1", ChestState.Waiting);
        Driver.Tap("Accelerate");
        Driver.CollectChest();

        AssertBalancesAgree();
    }

    [Fact]
    public void AClockThatWasSetBackMakesNoChestDearerThanItsWholeTime()
    {
        var chest = Account.Find("Chest_10");
        Account.StartChest(chest, minutesAgo: 2);
        Launch();
        Account.StartChest(chest, minutesAgo: -120);
        // The start lies 120 minutes ahead, so the 7 minutes end 127 minutes from now. A price by
        // the time left would be far above that of a whole wait, so it has to stop at 3 gems.
        Driver.Find("Chests/Chest1")!.Get<UIChestSlot>()!.SetUnlockTime(Clock.UtcNow.AddMinutes(127));
        TapSlot("Chest1", ChestState.Waiting);
        Driver.Tap("Accelerate");

        Assert.Equal(50 - 3, User.Gems);
        Driver.CollectChest();
        AssertBalancesAgree();
    }

    [Fact]
    public void ARefusedEarlyOpeningGivesEverythingBack()
    {
        var chest = Account.Find("Chest_10");
        Account.StartChest(chest, minutesAgo: 2);
        Launch();
        // The gems are spent only in the back end's record. The client still believes it has 50
        // and offers the early opening, which the back end then refuses.
        Account.Change(record => record.TryPay(Currencies.Gems, 50));
        TapSlot("Chest1", ChestState.Waiting);
        Driver.Tap("Accelerate");

        RunUntilToast("UIChestOpenWindow_refused");
        // The refusal must bring back both the gems and the running countdown, so that the same
        // taps work once the record has gems again.
        Assert.Equal((chest, 50), (User.ChestUnlocking, User.Gems));

        Account.Change(record => record.Earn(Currencies.Gems, 50));
        TapSlot("Chest1", ChestState.Waiting);
        Driver.Tap("Accelerate");
        Driver.CollectChest();
        AssertBalancesAgree();
    }

    /// <summary>A back end may find that a chest's time was never started, and starts it.</summary>
    [Fact]
    public void AChestWhoseTimeBeginsOnlyWhenItIsOpenedHoldsUpTheOthers()
    {
        var chest = Account.Find("Chest_10");
        Account.Own("Chest_11");
        Account.OwnDailyChest(knockOuts: 0);
        Account.StartChest(chest, minutesAgo: 8);
        Launch();
        Game.AddChestNotification(chest, Clock.UtcNow);
        RunUntilSlot("Chest1", ChestState.Open);

        // The answer reports success, yet its code says that the countdown has only now begun. The
        // client has to go by the code: it shows a refusal, counts down again and keeps Chest_11
        // locked.
        HeldRequest.Answer(
            () => Driver.Tap("Chests/Chest1"), new OpenChestResult { success = true, resultCode = OpenChestResultCode.NOW_UNLOCKING });
        RunUntilToast("UIChestOpenWindow_refused");
        Driver.Wait(0.1);

        Assert.Equal(chest, User.ChestUnlocking);
        Assert.Equal((ChestState.Waiting, ChestState.Locked), (Face("Chest1").State, Face("Chest2").State));
        // A notification for this chest was already pending from before the tap. The new countdown
        // must replace it, not add a second one.
        Assert.Single(Game.PendingChestNotifications, pending => pending.ChestId == chest);
    }

    [Fact]
    public void AChestWhoseTimeEndsAsOtherDataChangeHoldsUpNoOther()
    {
        Account.StartChest(Account.Find("Chest_10"), minutesAgo: 2);
        Account.Own("Chest_11");
        Launch();
        RunUntilSlot("Chest2", ChestState.Locked);

        // The wait is ended by moving the start in the client's data, not by the slot's own timer.
        // The refresh alone has to release the second chest.
        User.Chests[0].StartUnlockingTimestamp = Clock.UtcNow.AddMinutes(-7);
        MainMenuManager.Instance.OnUpdatePlayerData();

        RunUntilSlot("Chest2", ChestState.Unlockable);
    }

    /// <summary>The kind of the first one was missing from the tables when the second was started.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AChestWaitsAsLongAsOneCounts(bool isOpenedEarly)
    {
        // Two chests count down at once, which the unlock button does not allow, so the starts are
        // written straight into the record.
        Account.StartChest(Account.Find("Chest_10"), minutesAgo: 2);
        Account.StartChest(Account.Own("Chest_10"), minutesAgo: 1);
        Account.Own("Chest_10");
        Launch();
        TapSlot("Chest2", ChestState.Waiting);

        if (isOpenedEarly)
        {
            Driver.Tap("Accelerate");
            Driver.CollectChest();
        }
        else
        {
            User.Chests[1].StartUnlockingTimestamp = Clock.UtcNow.AddMinutes(-7);
            MainMenuManager.Instance.OnUpdatePlayerData();
        }
        Driver.Wait(0.1);

        // The first chest is still counting, so the third stays locked although the second is
        // done. Opened early, the second leaves the list and the third moves up to slot 2. If its
        // time merely ends, it keeps slot 2 and the third stays in slot 3.
        Assert.Equal(ChestState.Waiting, Face("Chest1").State);
        Assert.Equal(ChestState.Locked, Face(isOpenedEarly ? "Chest2" : "Chest3").State);
    }

    [Fact]
    public void AChestOpensAsSoonAsItsTimeIsOver()
    {
        Account.StartChest(Account.Find("Chest_10"), minutesAgo: 2);
        Launch();
        RunUntilSlot("Chest1", ChestState.Waiting);
        // The slot gets 0.3 s and the thread then sleeps for 0.4 s, so the end passes in real time
        // while the test drives no frames. The slot must show it within the half second that
        // follows.
        Driver.Find("Chests/Chest1")!.Get<UIChestSlot>()!.SetUnlockTime(Clock.UtcNow.AddSeconds(0.3));
        Driver.Wait(0.1);
        Thread.Sleep(400);
        Driver.Wait(0.5);

        Assert.Equal(ChestState.Open, Face("Chest1").State);
    }

    [Fact]
    public void AChestCountsDownWhateverChangesBeforeTheAnswer()
    {
        Account.OwnDailyChest(knockOuts: 0);
        Launch();
        TapSlot("Chest1", ChestState.Unlockable);
        // The request stays unanswered, so the refresh comes before the back end has confirmed a
        // countdown. The slot must keep the state it took on at the tap and not fall back to
        // Unlockable.
        HeldRequest.Hold(() => Driver.Tap("Unlock"));

        MainMenuManager.Instance.OnUpdatePlayerData();
        Driver.Wait(0.1);

        Assert.Equal(ChestState.Waiting, Face("Chest1").State);
    }

    [Fact]
    public void ADailyChestThatStaysLockedKeepsItsKnockOuts()
    {
        Account.OwnDailyChest(knockOuts: 10);
        Launch();
        RunUntilSlot("DailyChest", ChestState.Open);

        // Success with the code STILL_LOCKED means that nothing was opened. The 10 knock-outs must
        // not be used up, or the chest could not be tapped and opened again below.
        HeldRequest.Answer(
            () => Driver.Tap("Chests/DailyChest"), new OpenChestResult { success = true, resultCode = OpenChestResultCode.STILL_LOCKED });
        RunUntilToast("UIChestOpenWindow_refused");

        Assert.Equal(10, User.DailyKillsCount);
        TapSlot("DailyChest", ChestState.Open);
        Driver.CollectChest();
    }

    [Fact]
    public void ABoughtBattleChestWaitsInItsSlot()
    {
        Launch();
        // Chest_40 opens at once, while Chest_11 goes to a slot to be unlocked there. One
        // collection must therefore empty the window, and the second of waiting gives a wrongly
        // queued chest time to appear.
        Buy("Chest_11", "Chest_40");

        Driver.CollectChest();
        Driver.Wait(1);

        Assert.False(Home.IsShowingRewards);
        Assert.Equal(ChestState.Unlockable, Face("Chest2").State);
        AssertBalancesAgree();
    }

    /// <summary>The answer to a purchase can come late.</summary>
    [Fact]
    public void ABoughtChestThatComesWhileOthersAreOpenedWaitsItsTurn()
    {
        Account.StartChest(Account.Find("Chest_10"), minutesAgo: 8);
        Launch();
        TapSlot("Chest1", ChestState.Open);
        Buy("Chest_40", "Chest_40");
        Buy("Chest_40");

        // Four openings are due: the tapped Chest_10, two from the first purchase and one from the
        // second. Each must show exactly one gold card, whose text ends with sprite index 1, so
        // the contents of two chests must not run together.
        for (var i = 0; i < 4; i++)
            Assert.Single(Driver.CollectChest(), card => card.EndsWith("index=1>!", StringComparison.Ordinal));
        AssertBalancesAgree();
        Assert.Empty(Errors);
    }

    [Fact]
    public void AGiftChestThatWasBoughtJustBeforeACrashOpensAtTheNextStart()
    {
        // The chest is in the account before the start and the test taps nothing, so the menu
        // itself has to find and open it.
        Account.Own("Chest_30");
        Launch();

        Driver.CollectChest();
        AssertBalancesAgree();
    }

    [Fact]
    public void ABoughtChestThatWouldOpenUnderAnAlertWaitsForTheNextMenu()
    {
        // With a daily chest already there the game does not ask for one, so the calls lost below
        // are those for the bought chests.
        Account.OwnDailyChest(knockOuts: 0);
        Launch();
        // The address is kept before the calls are lost and put back after the alert, so that
        // calls from the next menu are answered again.
        var address = GameConfig.PLAYFAB_SERVICE_ADDRESS;
        LoseScriptCalls();
        Buy("Chest_40", "Chest_41");
        AssertAlert("NET_ERR_ONLINESERVICE_NET_ERROR");
        GameConfig.PLAYFAB_SERVICE_ADDRESS = address;
        Driver.Wait(1);
        Assert.False(Home.IsShowingRewards);

        // Both bought chests open one after the other in the new menu, hence two collections.
        PressAlertAndRunUntilMenu();
        Driver.CollectChest();
        Driver.CollectChest();
    }

    [Fact]
    public void ARefusedUnlockIsReportedAndLeavesTheChestLocked()
    {
        Launch();
        // The chest is taken away after the client has loaded it, so the slot still offers the
        // unlock and the back end has to refuse. The slot counts down from the tap on, before an
        // answer comes, so it must go back to Locked.
        Withdraw(Account.Find("Chest_10"));
        TapSlot("Chest1", ChestState.Unlockable);
        Driver.Tap("Unlock");

        AssertAlert("NET_ERR_ONLINESERVICE_LOGIC_ERROR");
        Assert.Equal(ContainerState.Locked, Driver.Find("Chests/Chest1")!.Get<UIChestSlot>()!.nextState);
    }

    [Fact]
    public void AnUnansweredOpeningEndsTheWindowWithAnAlert()
    {
        Account.StartChest(Account.Find("Chest_10"), minutesAgo: 2);
        Launch();
        TapSlot("Chest1", ChestState.Waiting);
        // The second chest is the daily one that the game asks for by itself. If calls were lost
        // before it came, the alert could stem from that request instead of the opening.
        RunUntil(() => User.Chests.Count == 2);
        LoseScriptCalls();
        Driver.Tap("Accelerate");

        AssertAlert("NET_ERR_ONLINESERVICE_NET_ERROR");
        Assert.False(Home.IsShowingRewards);
        Assert.Equal(50, User.Gems);
    }

    /// <summary>
    /// Candy for an unknown owner logs one error in both cases, and a sprite without a model logs a
    /// second. Neither may stop the window from running to its end. The negative RainbowStones
    /// gives no card.
    /// </summary>
    [Theory]
    [InlineData("chest_1", 1)]
    [InlineData("no_such_model", 2)]
    public void RewardsComeCandyFirstAndGoldLastAndAStrangersCandyIsSkipped(string model, int errors)
    {
        Launch();
        var contents = new OpenChestResult
        {
            success = true,
            Gold = 100,
            Gems = 20,
            RainbowStones = -1,
            Egg = new() { ItemId = "Egg_4" },
            Candy = new() { [Account.Find("Monster_1")] = 3, ["stranger"] = 4, [Account.Find("Monster_4")] = 5 },
        };

        Home.m_chestRewardWindow.Initialize(
            User, new() { sprite = model, chestType = "Shop" }, "", contents, originator: null, invokeFinishEvent: true);

        // The 5 candy of Monster_4 come before the 3 of Monster_1, although they are listed after
        // them. The egg, gems and gold follow, whatever the order of the fields above.
        string[] expected =
        [
            "Pennolo EXP x5", "Ovenkin EXP x3", "Clay egg",
            "20 <sprite=\"ui_icons\" index=0>!", "100 <sprite=\"ui_icons\" index=1>!",
        ];
        Assert.Equal(expected, Driver.CollectChest());
        Assert.False(Home.IsShowingRewards);
        Assert.Equal(errors, Errors.Count());
    }

    /// <summary>Level 3 costs 22 in all, and level 4 another 16.</summary>
    [Fact]
    public void CandyCountsUpFromNothingIfTheMonstersLevelHasBecomeDearer()
    {
        Launch();
        var monster = User.FindMonster(Account.Find("Monster_1"))!;
        monster.level = 3;
        // The 10 already include the 8 of this reward, so 2 were held before. That is less than
        // the 22 that level 3 costs, and a bar measured from there would start below zero, so it
        // starts at 0. Its end is 22 + 16 - 2 = 36, and it fills up to the 8 gained.
        monster.totalCandy = 10;
        Home.m_chestRewardWindow.Initialize(
            User,
            GameDataManager.Instance.GetChestDef("10")!,
            "",
            new() { success = true, Candy = new() { [monster.monsterUID] = 8 } },
            originator: null,
            invokeFinishEvent: true);

        var bar = Home.m_chestRewardWindow.Object.GetInChildren<UIAnimatedProgressBar>(includeInactive: true)!;
        // A maximum above 1 tells that the bar has been set up for this reward; its values mean
        // nothing earlier.
        RunUntil(() => bar.maxValue > 1);
        Assert.Equal((0, 36), (bar.curValue, bar.maxValue));
        RunUntil(() => bar.curValue == 8);
    }

    [Fact]
    public void ATapOnACardThatIsStillComingOnlyHurriesIt()
    {
        Launch();
        var window = Home.m_chestRewardWindow;
        window.Initialize(
            User,
            GameDataManager.Instance.GetChestDef("10")!,
            "",
            new() { success = true, Gold = 1 },
            originator: null,
            invokeFinishEvent: true);
        RunUntil(() => Driver.Find("UIChestOpenWindow/Reward") != null);
        // Card and chest are looked up now because Driver.Find no longer gives the card once it
        // starts to fade, although it is still shown.
        var card = Driver.Find("UIChestOpenWindow/Reward/Text")!.Get<RichText>()!;
        var chest = window.Object.GetInChildren<ChestController>()!;

        // The first tap only brings the card to its place, so there is still no summary 0.15 s
        // later. The second tap moves on to it.
        Driver.Tap("UIChestOpenWindow");
        Driver.Wait(0.15);
        Assert.Null(Driver.Find("Collect"));
        Driver.Tap("UIChestOpenWindow");
        Assert.NotNull(Driver.Find("Collect"));
        // Card and chest fade while the summary appears.
        Assert.Null(Driver.Find("UIChestOpenWindow/Reward"));
        Assert.True(card.Object.IsShown && chest.Object.IsShown);
        Driver.Wait(0.2);
        Assert.False(card.Object.IsShown || chest.Object.IsShown);

        // Its second half falls on the summary, which must not vanish unseen.
        Driver.Tap(Driver.GetMiddle(Home.m_chestRewardWindow.Object));
        Driver.Wait(0.4);
        Assert.NotNull(Driver.Find("Collect"));
        Driver.Tap(Driver.GetMiddle(Home.m_chestRewardWindow.Object));
        RunUntil(() => !Home.IsShowingRewards);
    }

    [Fact]
    public void TheWindowFadesOutAndEndsOnceHoweverOftenItIsTapped()
    {
        Launch();
        var window = Home.m_chestRewardWindow;
        var endings = 0;
        window.OnRewardsWindowFinished.Add(() => endings++);
        // A result without contents has no cards to tap through, so the summary comes by itself.
        window.Initialize(
            User, GameDataManager.Instance.GetChestDef("10")!, "", new() { success = true }, originator: null, invokeFinishEvent: true);
        Driver.WaitFor("Collect");
        Driver.Wait(1);

        // Shortly after two taps the alpha lies between hidden and full, so the window fades
        // instead of vanishing. The finished event must come once, not once per tap.
        TapTwice("Collect");
        Driver.Wait(0.1);
        Assert.InRange(window.Object.Get<GroupFader>()!.Alpha, 0.1, 0.99);
        Driver.Wait(1);
        Assert.Equal((false, 1), (Home.IsShowingRewards, endings));
    }

    [Fact]
    public void ASkippedAdvertEarnsNothingAndLeavesTheGiftChestOnOffer()
    {
        Launch();
        TapSlot("AdChest", ChestState.Open);
        // The click is raised on the button itself and the skip follows before the test lets more
        // time pass. The popup must then close without a reward.
        Driver.WaitFor("Claim").Get<Button>()!.Click.Raise();
        RewardedAdverts.Skipped.Raise("", "");
        Driver.Wait(2);

        Assert.Equal((false, 0), (Home.IsShowingRewards, Home.GetPopupStackCount()));
        Assert.Equal(ChestState.Open, Face("AdChest").State);
    }

    /// <summary>
    /// Without a date the game gets a daily chest at the start, which counts knock-outs and needs
    /// no notification. With the last one an hour ago, the next is still to come and the slot shows
    /// a timer.
    /// </summary>
    [Theory]
    [InlineData(null, false)]
    [InlineData(1, true)]
    public void OnlyADailyChestThatIsStillToComeGetsANotification(int? hoursSinceLast, bool isScheduled)
    {
        if (hoursSinceLast is { } hours)
            Account.Change(record => record.SetDate(GameConfig.KO_CHEST_TIMER_ORIGIN, DateTime.UtcNow.AddHours(-hours)));
        Launch();
        RunUntilSlot("DailyChest", isScheduled ? ChestState.Timed : ChestState.Counting);

        Assert.Equal(isScheduled, Logged.Any(line => line.Contains("Scheduled notification")));
    }

    [Fact]
    public void TheGiftChestOpensWithoutAWaitAndThenCountsDown()
    {
        Launch();
        TapSlot("AdChest", ChestState.Open);
        Driver.Tap("Claim");
        Driver.CollectChest();

        RunUntilSlot("AdChest", ChestState.Timed);
        // The text is compared exactly, so the claim and this check must lie no more than a minute
        // apart.
        Assert.Equal("19h 59m", Face("AdChest").Timer.Text);
        AssertBalancesAgree();
        Assert.Empty(Errors);
    }

    [Fact]
    public void ARefusedGiftChestStaysOnOffer()
    {
        Launch();
        // The back end notes a gift as taken just now, after the client has loaded the offer, so
        // the claim is refused. The button must be usable again afterwards, or the offer would be
        // stuck.
        Account.Change(record => record.SetDate(GameConfig.LAST_AD_RWRD_KEY, DateTime.UtcNow));
        TapSlot("AdChest", ChestState.Open);
        Driver.Tap("Claim");

        RunUntilToast("UIChestOpenWindow_refused");
        TapSlot("AdChest", ChestState.Open);
        Assert.True(Driver.WaitFor("Claim").Get<Button>()!.IsUsable);
    }

    [Fact]
    public void TheDailyChestComesByItselfAndCountsKnockOuts()
    {
        Launch();
        RunUntilSlot("DailyChest", ChestState.Counting);
        var panel = Scenes.Find<UIDailyChestPanel>()!;
        var label = Face("DailyChest").Count.Label;
        Assert.Equal("0 / 10", label.Text);

        // SetValue shows its number at once, while AddKOs takes time to count up, hence the wait
        // before 9 is checked. At the end 9 + 3 = 12 passes the goal of 10, and the slot must open
        // all the same.
        panel.SetValue(6);
        Assert.Equal("6 / 10", label.Text);
        panel.AddKOs(3);
        Driver.Wait(1);
        Assert.Equal("9 / 10", label.Text);
        panel.SetValue(9);
        panel.AddKOs(3);
        RunUntilSlot("DailyChest", ChestState.Open);
    }

    [Fact]
    public void KnockOutsOfABattleInWhichTheDailyChestFellDueDoNotCountForIt()
    {
        // The 3 knock-outs are in the statistic and in a pending event when the menu starts. The
        // daily chest arrives only then, so the event must be used up without counting: 0 / 10,
        // not 3 / 10.
        Account.Change(record => record.SetStatistic(GameConfig.DAILY_KILLS_COUNTER_KEY, 3));
        GameManager.Instance.pendingPlayerDataEvents.Push(new()
        {
            type = PlayerDataChangedEvent.DataType.DAILY_KO, changedAmount = 3, fromBattle = true,
        });
        Launch();
        RunUntilSlot("DailyChest", ChestState.Counting);
        Driver.Wait(4);

        Assert.Empty(GameManager.Instance.pendingPlayerDataEvents);
        Assert.Equal("0 / 10", Face("DailyChest").Count.Label.Text);
    }

    [Fact]
    public void ASecondDailyChestIsAskedForOnceAndTakesTheFirstOnesPlace()
    {
        var first = Account.OwnDailyChest(knockOuts: 10);
        Launch();
        // The date moves back two days on both sides, so that the client asks for a second chest
        // and the back end grants it. Two refreshes in a row must still send a single request.
        Account.Change(record => record.SetDate(GameConfig.KO_CHEST_TIMER_ORIGIN, DateTime.UtcNow.AddDays(-2)));
        User.KoChestTimerOrigin = Clock.UtcNow.AddDays(-2);
        MainMenuManager.Instance.OnUpdatePlayerData();
        MainMenuManager.Instance.OnUpdatePlayerData();
        RunUntil(() => Logged.Any(line => line.Contains("Got a stacked KO Chest")));
        Assert.Single(Logged, line => line.Contains("Sending RequestDailyChest"));

        RunUntilSlot("DailyChest", ChestState.Open);
        // Two taps must open only the first chest. The second then takes the slot and starts again
        // at 0 / 10.
        TapTwice("Chests/DailyChest");
        Driver.CollectChest();

        Assert.Equal((ChestState.Counting, "0 / 10"), (Face("DailyChest").State, Face("DailyChest").Count.Label.Text));
        Assert.DoesNotContain(User.Chests, chest => chest.ItemInstanceId == first);
        Assert.Empty(Errors);
    }

    /// <summary>Somebody comes back after two days.</summary>
    [Fact]
    public void ASecondDailyChestThatIsDueIsAskedForAtOnceAndARefusedOneOnlyAfterAPause()
    {
        // The back end holds today's date and would refuse a chest, while the client's date is
        // cleared below, which makes one seem due.
        Account.Change(record => record.SetDate(GameConfig.KO_CHEST_TIMER_ORIGIN, DateTime.UtcNow));
        Launch();
        User.KoChestTimerOrigin = default;
        // This answer grants a chest and puts the date one day back, so another is due and is
        // asked for at once. That second request is not replaced, and the back end refuses it.
        HeldRequest.Answer(() => Driver.Wait(0.1), new RequestDailychestResult
        {
            success = true,
            data = [new() { ItemId = "Chest_20", ItemInstanceId = "first" }],
            newKoChestTimerOrigin = $"{DateTime.UtcNow.AddDays(-1):O}",
        });
        RunUntil(() => Logged.Any(line => line.Contains("No stacked KO Chest")));

        // Neither refresh may send a third request, as the pause after a refusal is longer than
        // these 9 s.
        MainMenuManager.Instance.OnUpdatePlayerData();
        Driver.Wait(9);
        MainMenuManager.Instance.OnUpdatePlayerData();

        Assert.Equal(2, Logged.Count(line => line.Contains("Sending RequestDailyChest")));
    }

    [Fact]
    public void ARefusedDailyRequestIsRepeatedAfterAPause()
    {
        Account.Change(record => record.SetDate(GameConfig.KO_CHEST_TIMER_ORIGIN, DateTime.UtcNow));
        Launch();
        User.KoChestTimerOrigin = default;
        Driver.Wait(9);
        Assert.Single(Logged, line => line.Contains("Sending RequestDailyChest"));

        // Without the date the back end grants a chest. The test refreshes nothing, so the slot
        // can only fill if the game repeats the request by itself.
        Account.Change(record => record.RemoveText(GameConfig.KO_CHEST_TIMER_ORIGIN, readOnly: true));
        RunUntilSlot("DailyChest", ChestState.Counting);
    }

    [Fact]
    public void ADailyRequestThatSucceedsWithoutAChestIsRepeatedAfterAPause()
    {
        Account.Change(record => record.SetDate(GameConfig.KO_CHEST_TIMER_ORIGIN, DateTime.UtcNow));
        Launch();
        User.KoChestTimerOrigin = default;
        // The answer claims success but brings no chest. It must count as a refusal: no repeat
        // within 9 s, but one later.
        HeldRequest.Answer(() => Driver.Wait(0.1), new { success = true });
        Driver.Wait(9);
        Assert.Single(Logged, line => line.Contains("Sending RequestDailyChest"));

        Account.Change(record => record.RemoveText(GameConfig.KO_CHEST_TIMER_ORIGIN, readOnly: true));
        RunUntilSlot("DailyChest", ChestState.Counting);
    }

    /// <summary>Grants these chests as the shop does.</summary>
    private void Buy(params string[] itemIds) => Scenes.Find<ShopController>()!.ApplyPurchaseResult(new()
    {
        grantedItems = [.. itemIds.Select(itemId => new SocialServer.Common.ItemInstanceData
        {
            ItemId = itemId,
            ItemInstanceId = Account.Own(itemId),
        })],
    });
}
