/*
 * Shows the friends tab, its popups and the leaderboards with made-up players instead of answers
 * from a server. Most entries go through Build, which opens the tab, waits, fills the friend list
 * and the board, and then runs the entry's own step. Entries that need an empty list, or that
 * start from the home screen, call SampleMenu directly. Friends feeds the list, the board and the
 * hall of fame alike, so a change to it shows in all of them.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;
using static MonsterFive.Friend.ConfirmationStatus;

namespace MonsterFive.Workshop;

/// <summary>The friends page, its popups and the boards.</summary>
internal static class FriendPages
{
    /// <summary>
    /// The order counts, since entries pick by index: 0 is the friend to remove, 1 the one invited
    /// to battle, and 3 stands for the player on the board. The states cover in game, online, no
    /// presence given, and a request pending in either direction.
    /// </summary>
    private static readonly List<Friend> Friends =
    [
        new() { PlayerId = "1", DisplayName = "Sudri", PresenceState = PlayerPresenceState.InGame },
        new() { PlayerId = "2", DisplayName = "Pemma", PresenceState = PlayerPresenceState.Online },
        new() { PlayerId = "3", DisplayName = "Ivenn", PresenceState = PlayerPresenceState.Online },
        new() { PlayerId = "4", DisplayName = "Marrok" },
        new() { PlayerId = "5", DisplayName = "Wenja", CurrentConfirmationStatus = PendingOut },
        new() { PlayerId = "6", DisplayName = "Dorrim" },
        new() { PlayerId = "7", DisplayName = "Brannik", CurrentConfirmationStatus = PendingIn },
    ];

    private static readonly Invitation Challenge = new() { SenderPlayerName = "Pemma" };

    private static UILeaderboardPopUp Boards => SampleMenu.Find<UILeaderboardPopUp>();

    [Entry("Friends", "Screen")]
    public static SceneObject Screen() => Build(() => { });

    [Entry("Friends", "Empty")]
    public static SceneObject Empty() => SampleMenu.Build(UIClientOffline.FriendsTab, _ => SampleMenu.Find<UIFriendScreen>().Populate());

    /// <summary>
    /// Goes round Build, which would fill the list. The hall of fame gets its empty list only after
    /// the board has changed tab and another 0.2 seconds have passed.
    /// </summary>
    [Entry("Friends", "No requests and no seasons")]
    public static SceneObject NoRequests() => SampleMenu.Build(UIClientOffline.FriendsTab, home => home.WaitFor(0.2f, () =>
    {
        SampleMenu.Find<UIFriendScreen>().Populate();
        SampleMenu.Find<UIFriendScreen>().Object.Get<UITabbedMenu>()!.ChangeToTab(1);
        Boards.ChangeToTab(1);
        Boards.WaitFor(0.2f, () => Boards.InitializeHallOfFame([]));
    }));

    [Entry("Friends", "Nobody found")]
    public static SceneObject NobodyFound() => Build(() =>
    {
        SampleMenu.Find<UIFriendScreen>().AddFriendButtonOnClick();
        // Hold runs the search and returns a callback for its pending request. Answering true with
        // null means that the request succeeded but found no player, which differs from a failed
        // request.
        var answer = HeldRequest.Hold<OnlinePlayerInfo?>(
            nameof(IOnlineService.ClientGetUserAccountInfo), () => SampleMenu.Find<UIAddFriendPopUp>().FindPlayer("Sudry"));
        answer(true, null);
    });

    [Entry("Friends", "Requests and hall of fame")]
    public static SceneObject Requests() => Build(() =>
    {
        SampleMenu.Find<UIFriendScreen>().Object.Get<UITabbedMenu>()!.ChangeToTab(1);
        Boards.ChangeToTab(1);
        // Fame falls by 70 a place, from 900 to 480 for the seventh friend. Season 1 gets the last
        // two winners only, with 550 and 480, and season 2 gets all seven.
        var winners = Friends.Select((friend, i) => new HallOfFamePlayerData
        {
            DisplayName = friend.DisplayName,
            Fame = 900 - 70 * i,
        }).ToList();
        Boards.WaitFor(0.2f, () => Boards.InitializeHallOfFame(
        [
            new() { SeasonId = 1, Winners = winners[5..] },
            new() { SeasonId = 2, Winners = winners },
        ]));
    });

    [Entry("Friends", "Add")]
    public static SceneObject Add() => Build(() => SampleMenu.Find<UIFriendScreen>().AddFriendButtonOnClick());

    [Entry("Friends", "Remove")]
    public static SceneObject Remove() => Build(() => SampleMenu.Find<UIDeleteFriendPopup>().Initialize(Friends[0]));

    [Entry("Friends", "Waiting")]
    public static SceneObject Waiting() => Build(() => SampleMenu.Find<UIInviteToBattlePopup>().Show(Friends[1]));

    /// <summary>
    /// Raises the manager's event, so the invitation takes the route through the listeners; the
    /// simple challenge calls its panel directly.
    /// </summary>
    [Entry("Friends", "Challenged")]
    public static SceneObject Challenged() =>
        SampleMenu.Build(open: _ => FriendsManager.Instance.OnBattleProposalReceivedEvent.Raise(Challenge));

    [Entry("Friends", "Simple challenge")]
    public static SceneObject SimpleChallenge()
    {
        var page = UISocialNotification.Build(out var panel);
        return Samples.Page(() => panel.ShowBattleNotification(Challenge), page);
    }

    /// <summary>
    /// Starts from the home screen, so the popup must be shown first and is then looked up in the
    /// scenes after a short wait.
    /// </summary>
    [Entry("Friends", "Ranking popup")]
    public static SceneObject Ranking() => SampleMenu.Build(open: home =>
    {
        home.ShowLeaderboardPopup();
        home.WaitFor(0.2f, () => FillBoard(Scenes.Find<UILeaderboardPopUp>()!));
    });

    /// <summary>
    /// The step runs last, after list and board are filled, so it may open a popup over them or
    /// replace their contents.
    /// </summary>
    private static SceneObject Build(Action then) => SampleMenu.Build(UIClientOffline.FriendsTab, home => home.WaitFor(0.2f, () =>
    {
        SampleMenu.Find<UIFriendScreen>().ShowFriends(Friends);
        FillBoard(Boards);
        then();
    }));

    private static void FillBoard(UILeaderboardPopUp boards)
    {
        // Positions count from 0, and the values fall by 43 a place: 284, 241, 198 and so on down
        // to 26.
        var entries = Friends.Select((friend, i) => new LeaderboardEntry
        {
            DisplayName = friend.DisplayName,
            Position = i,
            StatValue = 284 - 43 * i,
        }).ToList();
        // Gives the fourth entry the player's own id, so the board holds a row that belongs to the
        // user. This needs at least four friends.
        entries[3].PlayerId = GameManager.Instance.UserData.PlayerId;
        boards.InitializeLeaderBoard(entries, centerInUser: false);
    }
}
