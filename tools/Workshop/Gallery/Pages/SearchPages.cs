/*
 * Shows the search for an opponent by calling the screen's own event handlers in the order of a
 * real search, with fixed answers in place of a server. Page signs in the sample client, builds a
 * screen, initializes it and then runs the page's script. Search covers the competitive case,
 * while the friend pages spell out the same three steps with the friendly start. Rejoining stands
 * apart and only builds the reconnection screen.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>The search for an opponent.</summary>
internal static class SearchPages
{
    private static readonly ClientMatchmakeResponse Waiting = new() { Status = PlayerMatchmakingStatus.WAITING_FOR_MATCH };

    /// <summary>
    /// Shared by several pages, so no page may change it. It names one enemy, whose fame interval
    /// has the same value, 172, in all three places.
    /// </summary>
    private static readonly ClientMatchmakeResponse Matched = new()
    {
        Status = PlayerMatchmakingStatus.IN_GAME,
        ServerAddress = "127.0.0.1",
        EnemiesPlayerData = [new() { UserName = "Oskel", TrainerSkinId = 1, fameInterval = new(172, 172, 172) }],
    };

    [Entry("Search", "Looking")]
    public static SceneObject Looking() => Page(screen => Search(screen, Waiting));

    [Entry("Search", "Found")]
    public static SceneObject Found() => Page(screen => Search(screen, Matched));

    [Entry("Search", "Without bots")]
    public static SceneObject WithoutBots() => Page(screen =>
    {
        // Set before Search, so that the screen finds the flag when its handlers run. It can be
        // set here because Page has signed in by then.
        GameManager.Instance.UserData.ignoreBots = true;
        Search(screen, Waiting);
    });

    [Entry("Search", "Waiting for a friend")]
    public static SceneObject WaitingForFriend() => Page(screen =>
    {
        // Differs from Search only in the first call, which puts the screen into its friendly mode
        // before the ticket and the state arrive.
        screen.OnFriendlyMatchmakeStarted();
        screen.OnTicketCreated();
        screen.OnMatchmakeStateChange(
            true, new() { Status = PlayerMatchmakingStatus.WAITING_FOR_PARTY, AwaitedFriend = new() { TrainerSkinId = 1 } });
    });

    [Entry("Search", "Friend found")]
    public static SceneObject Friend() => Page(screen =>
    {
        screen.OnFriendlyMatchmakeStarted();
        screen.OnTicketCreated();
        screen.OnMatchmakeStateChange(true, Matched);
    });

    [Entry("Search", "Tutorial")]
    public static SceneObject Tutorial() => Page(screen =>
    {
        // The player's data and the panel's count must stand before Search, whose last step
        // already shows the match.
        GameManager.Instance.UserData.tutorialProgress = 3;
        GameManager.Instance.UserData.trainerSkinID = -1;
        screen.mUITutorialProgressPanel.CurrentAcademicBattles = 2;
        Search(screen, Matched);
    });

    [Entry("Search", "From start to end", Seconds = 3.2f)]
    public static SceneObject Whole() => Page(screen =>
    {
        Search(screen, Waiting);
        // Both waits start together, so their times count from the same moment: the match comes
        // after 1.1 seconds and the fade 0.6 seconds later, at 1.7. The entry's 3.2 seconds leave
        // room for the end of the fade.
        screen.WaitFor(1.1f, () => screen.OnMatchmakeStateChange(true, Matched));
        screen.WaitFor(1.7f, screen.FadeOut);
    });

    [Entry("Search", "Rejoining")]
    public static SceneObject Rejoining() => UIPermanentCanvas.BuildReconnectionScreen();

    /// <summary>
    /// Start, ticket, state: the order matters, as each handler builds on what the one before it
    /// has set up. To show another outcome, pass another answer.
    /// </summary>
    private static void Search(UIMatchmakingScreen screen, ClientMatchmakeResponse answer)
    {
        screen.OnCompetitiveMatchmakeStarted();
        screen.OnTicketCreated();
        screen.OnMatchmakeStateChange(true, answer);
    }

    /// <summary>With its own search screen, since the permanent one would outlive the page.</summary>
    private static UIObject Page(Action<UIMatchmakingScreen> play)
    {
        // Signing in comes first, because the scripts of some pages write to
        // GameManager.Instance.UserData.
        SampleClient.SignIn();
        var item = UIMatchmakingScreen.Build(out var screen);
        return Samples.Page(() =>
        {
            // The script calls handlers on the screen, so it must run after Initialize.
            screen.Initialize();
            play(screen);
        }, item);
    }
}
