/*
 * Checks how the home screen hands out the chests that ended seasons leave in the account's inbox,
 * and what the season timer says. A test first prepares the account with EndSeasons, then launches
 * or restarts the game, and then drives the reward popup by its object path. The outcome is read
 * from two sides: the popup stack on screen and the inbox text stored in the account. The order
 * matters, because the game has to find the messages when it starts.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;
using Newtonsoft.Json.Linq;

namespace MonsterFive.Game.Tests;

public class SeasonTests : RewardTest
{
    private const string Popup = nameof(UISeasonRewardPopup);

    /// <summary>
    /// Read afresh from the account at each use, so it can be polled while the game works. A
    /// missing record, key or value gives "" just as an emptied inbox does.
    /// </summary>
    private string Inbox => (string?)Account.GetRecord()["UserData"]?[UserData.InboxKey]?["Value"] ?? "";

    [Fact]
    public void ASeasonsRewardLiesOverTheRatingThatOpenedBeforeIt()
    {
        GameConfig.STORE_PAGE_ADDRESS = "https://store.example/";
        Launch();
        RateUsManager.Instance.ShouldShowRateUsPopUp = true;
        // The menu is still emptying the inbox, which would take the season's message with it.
        RunUntil(() => !Http.IsBusy);
        Account.EndSeasons(3);
        Restart();

        // The rating and the season's reward are both open. The reach check then proves that the
        // reward is the one on top.
        Assert.Equal(2, Home.GetPopupStackCount());
        Assert.True(Driver.IsInReach(Driver.Find(Popup + "/Open")!));
    }

    [Fact]
    public void EachSeasonsChestIsOpenedInTurnAndThenTheInboxIsEmpty()
    {
        Account.EndSeasons(3, 4);
        Launch();
        var trophies = new List<bool>();
        for (var season = 0; season < 2; season++)
        {
            Driver.WaitFor(Popup + "/Open");
            // Escape must not close the popup: the trophy lookup and the taps that follow still
            // need it.
            Driver.PressKey(Key.Escape);
            trophies.Add(Driver.Find(Popup + "/Trophy") != null);
            TapTwice(Popup + "/Open");
            Driver.CollectChest();
        }

        // The inbox may empty some time after the last chest is collected, so the test polls for
        // it.
        RunUntil(() => Inbox == "");
        // Sorted because the order of the two seasons is not fixed here: one popup of the two has
        // a trophy.
        Assert.Equal([false, true], trophies.Order());
        Assert.Equal(0, Home.GetPopupStackCount());
        AssertBalancesAgree();
        Assert.Empty(Errors);
    }

    [Fact]
    public void AChestThatDoesNotOpenKeepsItsMessageAndLetsThePlayerLeave()
    {
        Account.EndSeasons(1);
        Launch();
        // Done after the launch, so the game still offers a chest that the back end will refuse to
        // open.
        Withdraw(Account.Find("Chest_50"));
        Driver.Tap(Popup + "/Open");

        RunUntilToast("UIChestOpenWindow_refused");
        Driver.Tap(Popup + "/Close");
        Driver.Wait(1);

        Assert.Equal(0, Home.GetPopupStackCount());
        Assert.NotEqual("", Inbox);
    }

    [Fact]
    public void WithoutASeasonThereIsNoTimer()
    {
        Launch();
        Assert.NotNull(Driver.Find("HomePage/Season"));
        // Clearing the data alone redraws nothing, so the menu's update is called by hand.
        Game.CurrentSeasonData = null;
        MainMenuManager.Instance.OnUpdatePlayerData();
        Assert.Null(Driver.Find("HomePage/Season"));
    }

    /// <summary>
    /// The kinds are raw JSON, a number and a quoted string, so the same text can be searched for
    /// in the stored inbox afterwards.
    /// </summary>
    [Theory]
    [InlineData("7")]
    [InlineData("\"Gift\"")]
    public void AMessageOfAnUnknownKindStaysInTheInboxAndHidesNothing(string kind)
    {
        Account.EndSeasons(1);
        Account.Own("Chest_40");
        // Parsed after the season has ended, so that its message stays and the unknown one is
        // added behind it.
        var messages = JArray.Parse(Inbox);
        messages.Add(new JObject { ["Type"] = JToken.Parse(kind) });
        Account.Change(record => record.SetText(UserData.InboxKey, $"{messages}", readOnly: false));
        Launch();

        Driver.Tap(Popup + "/Open");
        Driver.CollectChest();
        Driver.CollectChest();

        Assert.Contains(kind, Inbox);
        Assert.Equal(0, Home.GetPopupStackCount());
    }

    [Fact]
    public void TheTimerTellsTheLargestUnitLeftByTheServersClock()
    {
        Launch();
        var timer = Scenes.Find<UISeasonTimerText>()!;
        var label = timer.Object.Get<RichText>()!;
        Assert.StartsWith($"Season {Game.CurrentSeasonData!.SeasonId} ", label.Text);

        // The server's clock is set an hour ahead of the local one. A timer that used the local
        // clock would count 60 minutes too many and show 59.5 minutes as an hour. Units are cut
        // off, not rounded: 53 hours read as 2d and 359.5 minutes as 5h.
        DateTimeHelper.SetReferenceTime(Clock.UtcNow.AddHours(1));
        (double Minutes, string Text)[] cases =
        [
            (53 * 60, "Season 7 · 2d left"),
            (359.5, "Season 7 · 5h left"),
            (59.5, "Season 7 · 59m left"),
            (-0.5, "A new season is about to begin"),
        ];
        foreach (var (minutes, text) in cases)
        {
            Game.CurrentSeasonData = new() { SeasonId = 7, EndDate = DateTimeHelper.UtcNow.AddMinutes(minutes) };
            timer.UpdateSeasonInfoText();
            Assert.Equal(text, label.Text);
        }
        // The reference time is static and would otherwise stay shifted for whatever runs next.
        DateTimeHelper.SetReferenceTime(Clock.UtcNow);
    }
}
