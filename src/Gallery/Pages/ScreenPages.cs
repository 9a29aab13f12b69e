/*
 * Composes a friends screen from widgets and fixed sample rows. FriendList turns each tuple and
 * each name into a row through BuildFriend and BuildRequest, then places both lists in the same
 * rectangle, where UITabbedMenu switches between them. The row containers that Widgets.List hands
 * out each get an EnterInTurn of their own.
 */
using MonsterFive.Engine;

namespace MonsterFive.Gallery;

/// <summary>Parts of screens, as one writes them from widgets.</summary>
internal static class ScreenPages
{
    /// <summary>
    /// State is a localization key that BuildFriend looks up, while Color both tints that text and
    /// decides whether the row's button can be pressed.
    /// </summary>
    private static readonly (string Name, string State, Color Color)[] Friends =
    [
        ("Ivenn", "online_state", Theme.GoodNews), ("Pemma", "online_state", Theme.GoodNews), ("Sudri", "ingame_state", Theme.Waiting),
        ("Marrok", "offline_state", Theme.BadNews), ("Wenja", "pending_state", Theme.Waiting), ("Dorrim", "offline_state", Theme.BadNews),
        ("Tolla", "offline_state", Theme.BadNews), ("Oskel", "offline_state", Theme.BadNews),
    ];

    /// <summary>
    /// The badge in FriendList shows a fixed 2, so a change in the number of names has to be made
    /// there too.
    /// </summary>
    private static readonly string[] Requests = ["Brannik", "Yelka"];

    [Entry("Screens", "Friends", Seconds = 2)]
    public static SceneObject FriendList()
    {
        var room = Place.At(208, 238, 752, 800);
        var friends = Widgets.List(room, out var friendRows, rows: [.. Friends.Select(BuildFriend)]);
        var requests = Widgets.List(room, out var requestRows, rows: [.. Requests.Select(BuildRequest)]);
        friendRows.Add(new EnterInTurn());
        requestRows.Add(new EnterInTurn());
        // The tabs stand in the same order as extraButtons, which is assigned further down while
        // the children are built; keep the two in step.
        var tabs = new UITabbedMenu { extraTabs = [friends, requests], initOnAwake = true };
        return new UIObject("Friends", Place.Fill)
        {
            Components = [new Canvas(), tabs, new SlideTabs()],
            Children =
            [
                Widgets.Ground(),
                Widgets.PageTitle("UIFriendScreen_title"),
                Widgets.Panel(Place.At(184, 210, 800, 846)),
                .. tabs.extraButtons =
                [
                    Widgets.Tab("UIFriendScreen_friends", Place.At(212, 130, 250, 90), out _),
                    Widgets.Tab("UIFriendScreen_requests", Place.At(474, 130, 250, 90), out _),
                ],
                Widgets.Badge(Caption.Plain("2"), Place.At(690, 112, 52, 52), out _),
                Widgets.Button("UIFriendScreen_add", Place.At(764, 118, 216, 80), () => { }, ButtonStyle.Yes, "addfriend"),
                friends, requests,
            ],
        };
    }

    private static UIObject BuildFriend((string Name, string State, Color Color) friend)
    {
        var item = FriendFace.Build(Place.At(0, 0, 752, 122), out var row);
        row.Name.Text = friend.Name;
        row.State!.Text = LocalizationManager.GetLocalizedValue(friend.State);
        row.State.Color = friend.Color;
        // The colour serves as the test for being online: Ivenn's button works, while Sudri's,
        // with Theme.Waiting, does not as long as the theme's two colours differ.
        row.Answer.Interactable = friend.Color == Theme.GoodNews;
        return item;
    }

    private static UIObject BuildRequest(string name)
    {
        var item = FriendFace.BuildRequest(Place.At(0, 0, 752, 122), out var row);
        row.Name.Text = name;
        return item;
    }
}
