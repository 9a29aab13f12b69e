/*
 * Follows the matchmaking screen from the battle button through search, opponent, failure and
 * cancel to its fade. Some tests run a search through the menu, while others call the screen's own
 * handlers and feed it states through Match, which needs no running match server. Labels are read
 * by path with GetText, where null means that the path found nothing. Steps with fixed frame
 * lengths are used where the middle of a fade is checked.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Game.Tests;

public class SearchScreenTests : ClientTest
{
    /// <summary>
    /// Read from the current canvas on every use, so it stays right after Restart.
    /// </summary>
    private static UIMatchmakingScreen Search => UIPermanentCanvas.Instance.MatchmakingScreen;

    private static string? Status => GetText("UIMatchmakingScreen/Status");

    /// <summary>
    /// Throws if the button is not found, so tests that ask whether it is there use Driver.Find
    /// instead.
    /// </summary>
    private static Button Cancel => Driver.Find("UIMatchmakingScreen/Cancel")!.Get<Button>()!;

    [Fact]
    public void TheBattleButtonLeadsToAnOpponentAndTheScreenGivesWayToTheBattle()
    {
        Launch();
        var card = Search.Object.Find("Left")!;
        // The resting place is noted before any animation, to be compared when the screen is used
        // again.
        var home = card.Position;
        Driver.Tap("BattleButton");
        RunUntil(() => Status == Localized("sync_mm_state"));
        Assert.NotEmpty(GetText("Opponent/Name")!);
        // With an opponent found, it is too late to cancel.
        Assert.False(Cancel.Interactable);

        RunUntilBattle();
        Search.FadeOut();
        // Hits are refused from the start of the fade, while the object turns inactive only at its
        // end.
        Assert.False(Search.Object.Get<Canvas>()!.TakesHits);
        RunUntil(() => !Search.Object.Active);

        // The same screen is reused, so a new search must undo what the fade did to position and
        // alpha. The second of waiting lets the entry finish.
        Search.OnCompetitiveMatchmakeStarted();
        Driver.Wait(1);
        Assert.Equal((home, 1), (card.Position, Search.Object.Get<GroupFader>()!.Alpha));
    }

    [Fact]
    public void ASearchCanBeCancelledAndNeitherTheBackKeyNorARestartLeavesItInTheWay()
    {
        Launch();
        // With bots switched off the search stays in its waiting state, where it can be cancelled,
        // and the warning shows.
        Driver.Tap("Bots/Switch");
        Driver.Tap("BattleButton");
        RunUntil(() => Status == Localized("search_opponent_mm_state"));
        Assert.Equal(Localized("no_bots_mm_warning"), GetText("UIMatchmakingScreen/Warning"));
        // The back key must not open the exit popup while a search is running.
        Driver.PressKey(Key.Escape);
        Assert.False(Scenes.Find<UIExitAppPopup>()!.IsOpen);
        Driver.Tap("UIMatchmakingScreen/Cancel");
        RunUntil(() => !Search.Object.Active);
        Assert.False(MatchMakerManager.Instance.IsMatchmaking);

        Driver.Tap("BattleButton");
        RunUntil(() => Status == Localized("search_opponent_mm_state"));
        // This time the search is still running when the menu restarts, and the screen must go
        // with it.
        Restart();
        Assert.False(Search.Object.Active);
    }

    [Fact]
    public void AHiddenScreenFadesOutOverAMenuThatCanBeUsed()
    {
        Launch();
        // The label is held by reference and found even if inactive, because lookups by path no
        // longer reach it once the screen is hidden.
        var status = Search.Object.Find("Status")!.GetInChildren<RichText>(includeInactive: true)!;
        Search.OnCompetitiveMatchmakeStarted();
        Step(seconds: 1);

        Search.Hide();
        // Two frames of 0.05 make 0.1 seconds, which is within the fade: the label is still drawn,
        // yet nothing covers the menu and the battle button can be reached.
        Step(frames: 2, seconds: 0.05);
        Assert.False(UIPermanentCanvas.Instance.CoversScene);
        Assert.True(status.IsActiveAndEnabled);
        Assert.Null(Driver.Find("Versus") ?? Driver.Find("UIMatchmakingScreen"));
        Assert.True(Driver.IsInReach(Driver.Find("BattleButton")!));

        // The new search starts while the old fade is still running. A second later its own status
        // must stand, untouched by the end of that fade.
        Search.OnCompetitiveMatchmakeStarted();
        Step(frames: 20, seconds: 0.05);
        Assert.Equal(Localized("connecting_mm_state"), Status);
        Search.Hide();
        Step(frames: 5, seconds: 0.05);
        Assert.False(status.IsActiveAndEnabled);
        // After the fade the label must belong to the same root as the screen again, or the next
        // search would not show it.
        Assert.Equal(status.Object.Root, Search.Object.Root);
    }

    [Fact]
    public void TheSchoolsBarAndTheButtonLeaveWithTheRest()
    {
        Launch();
        User.tutorialProgress = 4;
        Search.OnCompetitiveMatchmakeStarted();
        Search.OnTicketCreated();
        Match("Teacher");

        Search.FadeOut();
        Step(frames: 10, seconds: 0.05);

        // Half a second into the fade the group is still fully opaque, and the bar and the button
        // are still there. Neither may vanish ahead of the rest.
        Assert.Equal(1, Search.Object.Get<GroupFader>()!.Alpha);
        Assert.NotNull(Driver.Find("UIMatchmakingScreen/TutorialProgress"));
        Assert.NotNull(Driver.Find("UIMatchmakingScreen/Cancel"));
    }

    [Fact]
    public void ASearchThatGoesOnAfterAFailedJoinStaysInSight()
    {
        Launch();
        Driver.Tap("Bots/Switch");
        Driver.Tap("BattleButton");
        RunUntil(() => Status == Localized("search_opponent_mm_state"));
        Match("Ann");

        // The matchmaker is still searching here, so the error clears the opponent and shows a
        // toast but leaves the screen open with a working cancel. Without a running search the
        // same state hides the screen, as AFailedSearchHidesTheScreenAndSaysWhy checks.
        Search.OnMatchmakeStateChange(true, new() { Status = PlayerMatchmakingStatus.JOIN_ERROR, ErrorMessage = "Full" });

        Assert.Equal((null, "Full"), (GetText("Opponent/Name"), GetText("Toasts")));
        Driver.Tap("UIMatchmakingScreen/Cancel");
        RunUntil(() => !Search.Object.Active);
        Assert.False(MatchMakerManager.Instance.IsMatchmaking);
    }

    [Fact]
    public void ACancelThatIsNotConfirmedCanBeTriedAgain()
    {
        Launch();
        Search.OnCompetitiveMatchmakeStarted();
        Search.OnTicketCreated();
        // Without a service nothing can confirm the cancel, so the button has to become usable
        // again instead of staying busy.
        MatchMakerManager.Instance.Initialize(service: null);
        Search.CancelMatchMake();
        Assert.True(Cancel.Interactable);
        Assert.False(Cancel.Face.IsBusy);
    }

    [Fact]
    public void EachSearchShowsItsOwnOpponentAndOnlyTheFirst()
    {
        Launch();
        Search.OnCompetitiveMatchmakeStarted();
        Match("Ann");
        // A second opponent for the same search is ignored. Only the start of another search
        // clears the first.
        Match("Late");
        Assert.Equal("Ann", GetText("Opponent/Name"));

        Search.OnFriendlyMatchmakeStarted();
        Assert.Null(GetText("Opponent/Name"));
        // While a party waits, the friend's face comes from TrainerSkinId, before any name is
        // known.
        Search.OnMatchmakeStateChange(
            true, new() { Status = PlayerMatchmakingStatus.WAITING_FOR_PARTY, AwaitedFriend = new() { TrainerSkinId = 2 } });
        Assert.Same(GameDataManager.Instance.GetSpriteForTrainer(2), Driver.Find("Opponent")!.Get<ContestantFace>()!.Trainer);
        // Markup in a player's name must appear as typed, so the expected text goes through
        // RichText.Literal.
        Match("<color=red>Bo");
        Assert.Equal(RichText.Literal("<color=red>Bo"), GetText("Opponent/Name"));

        User.tutorialProgress = 3;
        // At this tutorial progress no warning may show although ignoreBots is set, and the match
        // shows no cards either.
        User.ignoreBots = true;
        Search.OnCompetitiveMatchmakeStarted();
        Assert.Null(GetText("UIMatchmakingScreen/Warning"));
        Match("Teacher");
        Assert.Empty(Driver.FindAll("UIMatchmakingScreen/Card"));
        Assert.NotNull(Driver.Find("UIMatchmakingScreen/TutorialProgress"));
    }

    [Theory]
    [InlineData(true, "<color=red>Full")]
    [InlineData(true, "")]
    [InlineData(true, null)]
    [InlineData(false, "Full")]
    public void AFailedSearchHidesTheScreenAndSaysWhy(bool hasAnswer, string? message)
    {
        Launch();
        Search.OnCompetitiveMatchmakeStarted();
        Search.OnMatchmakeStateChange(hasAnswer, new() { Status = PlayerMatchmakingStatus.JOIN_ERROR, ErrorMessage = message });
        Assert.False(Search.Object.Active);
        // The message counts only if there was an answer and it is not empty. For example, false
        // with "Full" still gives the general connection error.
        var isExplained = hasAnswer && !string.IsNullOrEmpty(message);
        Assert.Equal(isExplained ? RichText.Literal(message!) : Localized("conn_err_mm_state"), GetText("Toasts"));
    }

    private static string Localized(string key) => LocalizationManager.GetLocalizedValue(key);

    private static string? GetText(string path) => Driver.Find(path)?.GetInChildren<RichText>()?.Text;

    /// <summary>
    /// Tells the screen that a game with this enemy was found. Start a search first, because an
    /// opponent already shown is not replaced.
    /// </summary>
    private static void Match(string name) => Search.OnMatchmakeStateChange(true, new()
    {
        Status = PlayerMatchmakingStatus.IN_GAME,
        ServerAddress = "127.0.0.1",
        EnemiesPlayerData = [new() { UserName = name }],
    });
}
