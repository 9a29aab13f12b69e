/*
 * Checks the home screen of a launched client: its counters, news, badges, popups, keys and the
 * way to a battle. A test first prepares the account or the preferences, since the menu reads them
 * at launch, then calls Launch and acts through the Driver or raises the game's events itself.
 * Gains take a path of their own: they wait in Game.pendingPlayerDataEvents until the home screen
 * is told to process them, and only then rise and count. Where something must not happen, a test
 * waits a fixed time or for a line in the log before it looks.
 */
using System.Numerics;
using MonsterFive.Engine;
using MonsterFive.TestKit;
using static MonsterFive.PlayerDataChangedEvent;

namespace MonsterFive.Game.Tests;

public class HomeScreenTests : ClientTest
{
    /// <summary>
    /// Looked up at each use, so that after a restart it yields the menu that is in the scene then.
    /// </summary>
    private static UIClientOffline Home => Scenes.Find<UIClientOffline>()!;

    private static CounterFace Gold => Driver.Find("CurrenciesPanel/Gold")!.Get<CounterFace>()!;

    [Fact]
    public void TheScreenShowsThePlayerAndFollowsTheirData()
    {
        Account.Change(player => player.Name = "<color=red>Ann");
        Launch();
        // The name reads as markup, so the label must hold its literal form, or the tag would
        // colour the name and vanish from it.
        Assert.Equal(RichText.Literal("<color=red>Ann"), Home.m_playerNameText.Text);
        RunUntil(() => Driver.FindAll("HomePage/Team/Monster").Count == 5);

        User.Gold = 1234;
        Assert.Equal("1 234", Gold.Label.Text);
        Driver.Tap("Gold/plus");
        Assert.Equal(UIClientOffline.ShopTab, Home.m_mainMenuTabs.currentTab);
        Assert.Null(Driver.Find("BattleButton"));
        Assert.Empty(Errors);
    }

    [Fact]
    public void ANewMemberStandsInItsPlaceFromTheFirstFrameOn()
    {
        Launch();
        RunUntil(() => Driver.FindAll("HomePage/Team/Monster").Count == 5);
        Driver.OpenTeamPage();
        Driver.Drag("Member1", "Member2");
        Driver.Wait(0.5);
        Driver.Tap("HomeTab");
        // Looks at ten frames in a row, with no wait after the tap: a drawing that stood in the
        // wrong place for one frame would be gone after a wait.
        for (var frame = 0; frame < 10; frame++)
        {
            var drawings = Driver.FindAll("HomePage/Team/Monster").ConvertAll(item => item.GetInChildren<MonsterView2D>()!.Object.Name);
            Assert.Equal(5, drawings.Count);
            // The first member of the team is the last drawing in the list. Its object is named
            // after its race: race "1" gives "1_front".
            Assert.Equal($"{User.FindMonster(TeamPage.Members[0])!.monsterRaceID}_front", drawings.Last());
            Driver.RunFrame();
        }
    }

    [Fact]
    public void ASmallCounterShortensMillionsThatDoNotFit()
    {
        Launch();
        // Both counters get the same amounts. The one for gold has room for nine digits; the one
        // for gems shortens from a million on to three digits, which are cut and not rounded: 1
        // 999 999 becomes 1.99M, not 2M.
        var gems = Driver.Find("CurrenciesPanel/Gems")!.Get<CounterFace>()!;
        (int Amount, string Gold, string Gems)[] cases =
        [
            (999_999, "999 999", "999 999"),
            (1_000_000, "1 000 000", "1M"),
            (1_999_999, "1 999 999", "1.99M"),
            (12_345_678, "12 345 678", "12.3M"),
            (123_456_789, "123 456 789", "123M"),
        ];
        foreach (var (amount, gold, gem) in cases)
        {
            Gold.Value = gems.Value = amount;
            Assert.Equal((gold, gem), (Gold.Label.Text, gems.Label.Text));
        }
    }

    [Fact]
    public void ALongArticleScrollsAndTheNextOneBeginsAtItsTop()
    {
        Launch();
        // 200 sentences of 25 characters and the spaces between them make 5199 characters, far
        // more than the view can show at once.
        Home.ShowSingleNewPopup(new() { Title = "News", Body = string.Join(' ', Enumerable.Repeat("Quillurk has moved again.", 200)) });
        Driver.Wait(0.5);
        var body = Scenes.Find<UISingleNewPopup>()!.m_newBodyText.Object;
        var view = body.GetInParents<ScrollView>()!.Object;
        Driver.Scroll("UISingleNewPopup/View", -100);
        Driver.Wait(2);
        // The lower corner of the text is in view, so the article has been scrolled to its end.
        // One unit inwards keeps the point off the very edge.
        Assert.True(view.Contains(body.ToScreenPoint(body.LocalRect.Min + Vector2.One)));

        Driver.Tap("UISingleNewPopup/Close");
        // The same popup is used again while its view is still scrolled down. The upper corner of
        // the short text is in view only if opening it has put the scroll position back.
        Home.ShowSingleNewPopup(new() { Title = "News", Body = "Short." });
        Driver.Wait(0.5);
        Assert.True(view.Contains(body.ToScreenPoint(body.LocalRect.Max - Vector2.One)));
    }

    /// <summary>As after the tables have got an arena, a chest and an egg that this client has no pictures for.</summary>
    [Fact]
    public void WhatHasNoPictureOfItsOwnShowsAnother()
    {
        Account.Own("Chest_10");
        Account.Own("Egg_4");
        Launch();
        var data = GameDataManager.Instance;
        // The definitions are changed in memory after the first launch, and the restart then
        // builds a menu from them. Changed before the launch, they would not be there yet.
        data.ChestDefs.ForEach(chest => chest.sprite = "new");
        data.EggDefs.ForEach(egg => egg.Sprite = "new");
        data.RankDefs.ForEach(rank => rank.arena += 50);
        Restart();

        Assert.Same(Assets.Get<Sprite>("MenuBackgrounds/arena1.jpg"), MainMenuManager.Instance.BackgroundImage);
        Assert.All(["Chest1", "Egg", "DailyChest", "AdChest"],
            slot => Assert.True(Driver.Find("Chests/" + slot)!.Get<ChestSlotFace>()!.Picture.Sprite?.Texture.Width > 1, slot));
    }

    /// <summary>
    /// A stored "yes" does not count as true. Who may not choose plays against bots whatever is
    /// stored, and has no switch at all.
    /// </summary>
    [Theory]
    [InlineData("true", true, true)]
    [InlineData("yes", true, false)]
    [InlineData("True", false, false)]
    public void TheStoredChoiceAgainstBotsHoldsOnlyForWhoMayChoose(string stored, bool mayChoose, bool ignoresBots)
    {
        Preferences.SetText("ignoreBots", stored);
        Account.Change(player => player.SetText(GameConfig.ABLE_TO_IGNORE_BOTS_KEY, $"{mayChoose}"));
        Launch();
        Assert.Equal(ignoresBots, User.ignoreBots);
        // The switch shows the opposite of the choice: it is on when bots are not ignored. Without
        // the right to choose, the lookup gives null, which is what is expected then.
        Assert.Equal(mayChoose ? !ignoresBots : null, Driver.Find("Bots/Switch")?.Get<Switch>()!.IsOn);
        if (mayChoose)
            Driver.Tap("Bots/Switch");
        // With "true" stored, the switch is off, and the tap turns it on and stores "False". With
        // "yes" it is on, and the tap stores "True". Without the right, the launch alone has
        // replaced "True" by "False".
        Assert.Equal($"{mayChoose && !ignoresBots}", Preferences.GetText("ignoreBots"));
    }

    /// <summary>
    /// Each entry of a known kind that cannot be read logs one error and is dropped with the rest,
    /// so two bad entries give two errors. An unknown kind logs none and keeps the inbox as it was.
    /// </summary>
    [Theory]
    [InlineData("""[{"Type":0,"Data":"no record"},{"Type":0}]""", 2, true)]
    [InlineData("""[{"Type":0},null]""", 2, true)]
    [InlineData("""[{"Type":7,"Data":{}}]""", 0, false)]
    [InlineData("", 0, true)]
    public void TheInboxIsEmptiedUnlessItHoldsAnUnknownKind(string inbox, int errors, bool isEmptied)
    {
        Account.Change(player => player.SetText(UserData.InboxKey, inbox, readOnly: false));
        Launch();
        // Emptying leaves a line in the log to wait for, even if the inbox was empty before.
        // Keeping it leaves none, so three seconds give a wrong removal the time to happen.
        if (isEmptied)
            RunUntil(() => Logged.Any(line => line.Contains("Updated player inbox")));
        else
            Driver.Wait(3);
        Assert.Equal(isEmptied ? "" : inbox, (string?)Account.GetRecord()["UserData"]?[UserData.InboxKey]?["Value"] ?? "");
        Assert.Equal(errors, Errors.Count());
    }

    [Fact]
    public void GainsOfOneCurrencyAreCountedAsOneAndEndAtTheBalance()
    {
        Launch();
        // The balance already includes the gains queued below: 100 + 50 = 150, then 150 + 30 =
        // 180. The two make one line of +80, and the stones' gain of 0 gets no line.
        User.Gold = 180;
        Gain(DataType.GOLD, 100, 50);
        Gain(DataType.GEMS, User.Gems - 3, 3);
        Gain(DataType.RAINBOW_STONES, User.RainbowStones, 0);
        Gain(DataType.GOLD, 150, 30);
        Home.ProcessPendingPlayerDataEvents();
        // The counter goes back to the amount before the first gain, though the balance is 180.
        Assert.Equal(100, Gold.Shown);
        Assert.Equal("<color=#FFCA49>+80</color>\n<color=#5DBDFB>+3</color>",
            Driver.Find("RewardSummary")!.GetInChildren<RichText>()!.Text);

        RunUntil(() => Gold.Shown > 100);
        var counted = Gold.Shown;
        // Spending in the middle of the count lowers the shown number at once by 20, and the end
        // of the count with it, to 180 - 20 = 160.
        User.Gold -= 20;
        Assert.Equal(counted - 20, Gold.Shown);
        RunUntil(() => Driver.Find("Flying gold") == null && Driver.Find("RewardSummary") == null);
        Assert.Equal(160, Gold.Shown);
    }

    [Fact]
    public void ABattlesGoldRisesBesideTheSwitchForBots()
    {
        Launch();
        Gain(DataType.GOLD, 100, 80);
        Home.ProcessPendingPlayerDataEvents();
        Driver.Wait(1);

        var plate = (UIObject)Driver.Find("RewardSummary")!.GetInChildren<RichText>()!.Object.Parent!;
        var bots = Driver.Find("HomePage/Bots")!;
        // Compares the right edge of the plate with the left edge of the switch, each being the
        // middle plus or minus half the width.
        Assert.True(Driver.GetMiddle(plate).X + plate.Width / 2 < Driver.GetMiddle(bots).X - bots.Width / 2);
    }

    [Fact]
    public void GainsRiseOverAnOpenPopupAndBelowOneThatOpensLater()
    {
        Launch();
        Home.ShowNewsPopup();
        Gain(DataType.GOLD, 100, 80);
        Home.ProcessPendingPlayerDataEvents();
        // The layers are listed from the lowest to the highest, so the summary lies over the news
        // here. Once another popup opens, it drops below both.
        Assert.Equal([nameof(UINewsPopup), "RewardSummary"], GetOrder());

        Home.ShowContactPopup();
        Assert.Equal(["RewardSummary", nameof(UINewsPopup), nameof(UIContactPopup)], GetOrder());

        static IEnumerable<string> GetOrder() => Canvases.GetLayers().Select(canvas => canvas.Object.Name)
            .Where(name => name is "RewardSummary" or nameof(UINewsPopup) or nameof(UIContactPopup));
    }

    [Fact]
    public void KnockOutsCountOnceHoweverOftenTheMenuIsRefreshed()
    {
        // The account's 7 knock-outs include the 3 gained below, so the count has to run from 4 to
        // 7.
        Account.OwnDailyChest(knockOuts: 7);
        Launch();
        var count = Driver.Find("DailyChest")!.Get<ChestSlotFace>()!.Count.Label;
        Gain(DataType.DAILY_KO, 4, 3);
        Home.ProcessPendingPlayerDataEvents();

        // A refresh during the count must not jump ahead to the stored 7, and the later one, after
        // the count, must not add the 3 again and show 10.
        MainMenuManager.Instance.OnUpdatePlayerData();
        Driver.Wait(0.3);
        Assert.Equal("4 / 10", count.Text);

        Driver.Wait(3);
        Assert.Equal("7 / 10", count.Text);
        MainMenuManager.Instance.OnUpdatePlayerData();
        Driver.Wait(0.3);
        Assert.Equal("7 / 10", count.Text);
    }

    [Fact]
    public void AComputersLanguageIsThatOfTheNews()
    {
        Preferences.SetText(LocalizationManager.LanguagePreference, "es");
        Launch();
        // The news arrive some time after the launch, and until then the list may be null or
        // empty.
        RunUntil(() => GameDataManager.Instance.News is { Count: > 0 });
        Assert.Contains(GameDataManager.Instance.News[0].Title, Files.ReadText("Assets/Data/news.es.json"));
    }

    [Fact]
    public void KnockOutsGiveTheirEffectBack()
    {
        Launch();
        Gain(DataType.DAILY_KO, 0, 3);
        Home.ProcessPendingPlayerDataEvents();
        // Knock-outs fly to their counter like a currency but have no line in the summary, so no
        // summary appears for them alone.
        Assert.NotNull(Driver.Find("Flying ko"));
        Assert.Null(Driver.Find("RewardSummary"));
        Driver.Wait(3);
        Assert.Null(Driver.Find("Flying ko"));
    }

    /// <summary>
    /// If the shop has both a new offer and a new item, only the offer's badge is shown.
    /// </summary>
    [Theory]
    [InlineData(true, true, "OfferBadge")]
    [InlineData(false, true, "NewsBadge")]
    public void TheShopsNewsBadgeItsTab(bool hasOffer, bool hasItem, string badge)
    {
        Launch();
        // The shop's own description has to arrive first, or it could add badges after they are
        // cleared. Opening the shop clears them, and the event raised below then decides alone.
        RunUntil(() => Logged.Any(line => line.Contains("shop description received")));
        Scenes.Find<UIShopScreen_new>()!.OnShopScreenOpened.Raise();
        Assert.Empty(GetBadges());
        Scenes.Find<ShopController>()!.ShopReceivedEvent.Raise(new() { newOfferAdded = hasOffer, newItemAdded = hasItem });
        Assert.Equal([badge], GetBadges());

        static IEnumerable<string> GetBadges() =>
            Driver.Find("ShopTab/Badges")!.Children.Where(item => item.Active).Select(item => item.Name);
    }

    /// <summary>The server announces it once.</summary>
    [Fact]
    public void TheShopsNewsAreBadgedInEveryMenuUntilTheShopIsVisited()
    {
        Launch();
        Driver.WaitFor("OfferBadge");
        Restart();
        Driver.WaitFor("OfferBadge");

        Driver.Tap("ShopTab");
        Driver.WaitFor("shop_chests");
        // The log keeps the lines of the earlier menus, so the test waits for a higher count.
        // Before the new menu has its description, a missing badge would prove nothing.
        var shops = CountShops();
        Restart();
        RunUntil(() => CountShops() > shops);
        Assert.Null(Driver.Find("OfferBadge"));

        int CountShops() => Logged.Count(line => line.Contains("[UIClientOffline] - shop description received"));
    }

    /// <summary>At midnight, say.</summary>
    [Fact]
    public void NewsThatComesWhileThePlayerIsInTheShopIsNotBadgedInTheNextMenu()
    {
        Launch();
        Driver.Tap("ShopTab");
        Driver.WaitFor("shop_chests");
        // With the last fetch dated a day back, the fetch that the expired element sets off brings
        // news while the shop is open. The player has then seen it.
        Account.Change(player => player.SetDate("LastShopFetch", Clock.UtcNow.AddDays(-1)));
        ShopEvents.ElementExpiredEvent.Raise();
        Driver.WaitFor("shop_chests");

        Restart();
        Driver.Wait(1);
        Assert.Null(Driver.Find("NewsBadge"));
    }

    [Fact]
    public void TheBackKeyClosesPopupsFromTheTopAndThenAsksToLeave()
    {
        Launch();
        var contact = Scenes.Find<UIContactPopup>()!;
        var exit = Scenes.Find<UIExitAppPopup>()!;
        contact.Open();
        // This popup lies above the contact popup, so the first press closes it alone and leaves
        // one on the stack.
        UISystem.ShowPopup("", "");
        PressBack();
        Assert.Equal((1, true), (Home.GetPopupStackCount(), contact.IsOpen));

        contact.MayClose = false;
        PressBack();
        Assert.True(contact.IsOpen);
        contact.MayClose = true;
        PressBack();
        // One press does one thing: the press that closes the last popup does not also ask whether
        // to leave.
        Assert.Equal((false, false), (contact.IsOpen, exit.IsOpen));

        var console = Scenes.Add(DebugLogCanvas.Build()).Get<DebugLogCanvas>()!;
        // While the console is open, the back key does not reach the menu.
        console.IsOpen = true;
        PressBack();
        Assert.False(exit.IsOpen);
        console.IsOpen = false;
        Driver.Wait(0.2);

        PressBack();
        Assert.True(exit.IsOpen);
        // At once, since the key has opened it.
        Driver.Tap(Driver.GetMiddle(Driver.Find("Stay")!));
        Assert.False(exit.IsOpen);
        User.tutorialProgress = 3;
        PressBack();
        Assert.False(exit.IsOpen);
    }

    [Theory]
    [InlineData("alert")]
    [InlineData("loading screen")]
    [InlineData("search")]
    [InlineData("reconnection")]
    public void WhatCoversTheMenuKeepsTheKeysFromItsForms(string cover)
    {
        Launch();
        var account = Scenes.Find<UIUserAccountPopup>()!;
        account.Open();
        Driver.Type("ann");
        switch (cover)
        {
            case "alert":
                new Alert("", "", "").Show();
                break;
            case "loading screen":
                LoadingScreenManager.Instance.Show();
                break;
            case "search":
                UIPermanentCanvas.Instance.MatchmakingScreen.OnFriendlyMatchmakeStarted();
                break;
            default:
                UIPermanentCanvas.Instance.ReconnectionScreen.Active = true;
                break;
        }
        // Neither key may get through: the letter would make the text "annx", and Escape would
        // close the form. The field keeps its focus, so typing can go on once the cover is gone.
        Driver.Type("x");
        Driver.PressKey(Key.Escape);

        var field = account.Object.GetInChildren<InputField>()!;
        Assert.Equal(("ann", true, true), (field.Text, field.IsFocused, account.IsOpen));
    }

    [Fact]
    public void ListenersHearOfTouchesAndEditsAndMayReplaceTheBattle()
    {
        Launch();
        var heard = new List<string>();
        Home.UIElementTouchedEvent.Add(_ => heard.Add("touch"));
        Home.OnMonsterEditedEvent.Add(() => heard.Add("edit"));
        Home.GoToBattleFunction = () => heard.Add("battle");

        Driver.Tap("BattleButton");
        Home.OnMonsterEdited();
        Driver.Tap("Background");

        // Distinct keeps the order in which each was first heard, however often it was. As "touch"
        // comes last, the tap on the battle button has not raised it.
        Assert.Equal(["battle", "edit", "touch"], heard.Distinct());
        // The replaced function only notes the call, so no search screen may cover the menu.
        Assert.False(UIPermanentCanvas.Instance.CoversScene);
    }

    [Fact]
    public void TheErrorAlertStandsOnACoveredMenu()
    {
        Launch();
        var cover = Scenes.Find<NetworkErrorBlackScreen>()!.Object.Get<Image>()!;
        Assert.False(cover.Enabled);

        GameEvents.ConnectionQualityChanged.Raise(ConnectionQuality.NO_CONNECTION, NetErrorCode.ONLINESERVICE_NET_ERROR);

        AssertAlert("NET_ERR_ONLINESERVICE_NET_ERROR");
        Assert.True(cover.Enabled);
    }

    [Fact]
    public void RetrievedTeamsReplaceWhatTheTeamPageShows()
    {
        Launch();
        Driver.OpenTeamPage();
        var members = TeamPage.Members;
        // Reverses the player's entries in place, of which the page learns only through the call
        // below. The members shown were read before, for comparison.
        User.Teams[User.SelectedTeamIndex].monsterEntries.Reverse();

        Home.OnTeamsConfigRetrieved();

        Assert.Equal(Enumerable.Reverse(members), TeamPage.Members);
    }

    [Fact]
    public void StoppingTheServerLeavesAClientInItsBattle()
    {
        Launch();
        StartSearch();
        RunUntilBattle();

        UIServer.StopServer();
        // A connection wrongly closed has a second to show.
        Driver.Wait(1);

        Assert.True(NetClient.IsConnected);
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Queues a gain without changing the balance; a test that needs the two to agree sets the
    /// balance itself. Nothing is shown before ProcessPendingPlayerDataEvents.
    /// </summary>
    private static void Gain(DataType type, int before, int amount) =>
        Game.pendingPlayerDataEvents.Push(new() { type = type, prevValue = before, changedAmount = amount });

    private void PressBack()
    {
        Driver.PressKey(Key.Escape);
        // Lets a popup finish opening or closing before its state is read or the key is pressed
        // again.
        Driver.Wait(0.3);
    }
}
