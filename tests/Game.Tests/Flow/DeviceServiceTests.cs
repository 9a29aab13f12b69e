/*
 * Checks what the game remembers about a player on the device: pending notifications, whether a
 * rating is due, and which events go to attribution. No client is launched; the tests call the
 * managers directly, move time with Step and play a history through Raise, which turns letters
 * into analytics events. Order matters throughout, because events before the end of the tutorial
 * must not count, and managers have to exist before the events they listen to.
 */
using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

/// <summary>Notifications, the rating prompt and attribution, which need a player but no server.</summary>
public class DeviceServiceTests : GameTest
{
    /// <summary>
    /// Looked up at each use, so that after Destroy the next use gets a new manager, which has to
    /// find the stored notifications.
    /// </summary>
    private static GameManager Game => GameManager.Instance;

    [Fact]
    public void NotificationsOutliveTheProcessUntilTheyAreDue()
    {
        Game.AddDailyChestNotification(Clock.UtcNow.AddSeconds(10));
        Game.AddDailyChestNotification(Clock.UtcNow.AddSeconds(99));
        Game.AddEggNotification(Clock.UtcNow.AddSeconds(30));
        Game.AddChestNotification("chest", Clock.UtcNow.AddSeconds(30));
        Game.AddChestNotification("chest", Clock.UtcNow.AddSeconds(40));
        // Two notifications for "chest" and one cancellation leave one entry. After 20 seconds no
        // daily entry is listed either, so the second one, due at 99, did not replace the first,
        // due at 10.
        Game.CancelChestNotification("chest");

        Step(1, seconds: 20);
        Game.Object.Destroy();

        Assert.Equal(["Egg", "chest"], Game.PendingChestNotifications.Select(pending => pending.ChestId));
    }

    [Theory]
    [InlineData("{broken")]
    [InlineData("[null]")]
    [InlineData("""[{"DueDate":"soon"}]""")]
    public void DamagedNotificationsDoNotStopTheLaunch(string stored)
    {
        // Has to be stored before the test first asks for Game. The rows are broken syntax, an
        // empty entry and a date that cannot be read.
        Preferences.SetText("PendingChestNotifications", stored);

        Assert.Empty(Game.PendingChestNotifications);
    }

    /// <param name="events">w for a win, l for a loss, e for an egg, d for a daily chest, b for a battle chest.</param>
    /// <param name="dueAt">The position of the event after which the prompt is due; -1 for never.</param>
    [Theory]
    [InlineData("N_Matches_Won_InARow_After_Tutorial", """{"N":3}""", "wwlwww", 5)]
    [InlineData("N_Egg_After_Tutorial", """{"N":2}""", "ewde", 3)]
    [InlineData("N_KO_Chests_Opened", """{"N":2}""", "dbbd", 3)]
    [InlineData("N_KO_Chests_Opened", "{}", "wb", 1)]
    [InlineData("N_Egg_After_Tutorial", "null", "eee", -1)]
    [InlineData("GameManager", """{"N":0}""", "wed", -1)]
    public void TheRatingPromptBecomesDueByAConfigurationThatArrivesLate(string criterion, string args, string events, int dueAt)
    {
        GameConfig.SHOW_RATE_POPUP_CONFIG = null;
        var rating = RateUsManager.Instance;
        GameConfig.SHOW_RATE_POPUP_CONFIG = Json.Read<ShowRatePopupConfig>(
            $$"""{"CriteriaData":[{"CriteriaName":"{{criterion}}","args":{{args}}}]}""");
        GameManager.ClientReadyEvent.Raise();
        // Raised a second time on purpose: if the manager then listened twice, events would count
        // double and the prompt would be due too early.
        GameManager.ClientReadyEvent.Raise();
        Game.UserData.PlayerId = "first";
        // The whole history is played once before the tutorial is finished, and none of it may
        // count.
        Raise(events);
        Game.UserData.tutorialProgress = UserData.TutorialFinished;

        // Select is lazy, so the events are raised only by ToList below, one letter at a time. In
        // "wwlwww" with N = 3 the loss at position 2 starts the count again, and the wins at 3, 4
        // and 5 make the prompt due at 5.
        var due = events.Select(letter =>
        {
            Raise(letter.ToString());
            return rating.ShouldShowRateUsPopUp;
        });

        Assert.Equal(dueAt, due.ToList().IndexOf(true));
    }

    [Fact]
    public void EachPlayerIsAskedForARatingOnce()
    {
        var rating = RateUsManager.Instance;
        Game.UserData.PlayerId = "first";
        rating.HasShownRateUsPopup = true;
        // Setting the flag back does not undo it for this player: the request in the next line is
        // still refused.
        rating.HasShownRateUsPopup = false;
        rating.ShouldShowRateUsPopUp = true;
        Assert.False(rating.ShouldShowRateUsPopUp);

        Game.UserData.PlayerId = "second";
        rating.ShouldShowRateUsPopUp = true;
        Assert.True(rating.ShouldShowRateUsPopUp);
    }

    [Fact]
    public void AttributionHearsOfPlayOnlyAfterTheTutorial()
    {
        AttributionForwarder.CreateInstance();
        Raise("wed");
        AnalyticsEvents.TutorialCompleted.Raise();
        Game.UserData.tutorialProgress = UserData.TutorialFinished;
        // Four events give three lines, as only one of the two chests is reported.
        Raise("lebd");

        Assert.Equal(
            ["tutorial_completion", "non_tutorial_battle won=False", "non_tutorial_egg", "non_tutorial_ko_box"],
            Logged.Where(line => line.Contains("[Attribution] ")).Select(line => line.Split("] ")[1]));
    }

    private static void Raise(string events)
    {
        // Letters other than w, l, e and d count as a battle chest, so a mistyped one is not
        // noticed.
        foreach (var letter in events)
        {
            if (letter is 'w' or 'l')
                AnalyticsEvents.BattleFinished.Raise(letter == 'w');
            else if (letter == 'e')
                AnalyticsEvents.EggOpened.Raise();
            else
                AnalyticsEvents.ChestOpened.Raise(letter == 'd' ? "daily" : "Battle");
        }
    }
}
