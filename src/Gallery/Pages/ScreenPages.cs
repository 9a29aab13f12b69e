using MonsterFive.Engine;

namespace MonsterFive.Gallery;

/// <summary>Parts of screens, as one writes them from widgets.</summary>
internal static class ScreenPages
{
    private static readonly (string Name, string State, Color Color)[] Friends =
    [
        ("Ivenn", "online_state", Theme.GoodNews), ("Pemma", "online_state", Theme.GoodNews), ("Sudri", "ingame_state", Theme.Waiting),
        ("Marrok", "offline_state", Theme.BadNews), ("Wenja", "pending_state", Theme.Waiting), ("Dorrim", "offline_state", Theme.BadNews),
        ("Tolla", "offline_state", Theme.BadNews), ("Oskel", "offline_state", Theme.BadNews),
    ];

    private static readonly string[] Requests = ["Brannik", "Yelka"];

    [Entry("Screens", "Friends", Seconds = 2)]
    public static SceneObject FriendList()
    {
        var room = Place.At(208, 238, 752, 800);
        var friends = Widgets.List(room, out var friendRows, rows: [.. Friends.Select(BuildFriend)]);
        var requests = Widgets.List(room, out var requestRows, rows: [.. Requests.Select(BuildRequest)]);
        friendRows.Add(new EnterInTurn());
        requestRows.Add(new EnterInTurn());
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
        row.Answer.Interactable = friend.Color == Theme.GoodNews;
        return item;
    }

    private static UIObject BuildRequest(string name)
    {
        var item = FriendFace.BuildRequest(Place.At(0, 0, 752, 122), out var row);
        row.Name.Text = name;
        return item;
    }

    private static readonly (int Race, int Level, int Candy, int Needed, bool IsInTeam)[] Owned =
    [
        (2, 5, 24, 80, false), (5, 4, 39, 55, false), (1, 3, 35, 35, true), (4, 3, 14, 35, true), (10, 3, 22, 35, true),
        (11, 2, 11, 20, true), (12, 2, 4, 20, true), (1, 2, 20, 20, false), (12, 1, 6, 10, false), (10, 1, 8, 10, false),
        (7, 0, 0, 1, false), (8, 0, 0, 1, false),
    ];

    [Entry("Screens", "Collection")]
    public static SceneObject Collection() => new UIObject("Collection", Place.Fill)
    {
        Components = [new Canvas()],
        Children =
        [
            Widgets.Ground(),
            Widgets.Shape(Boxes.Glass with { Radius = new(34, 0, 0, 0) }, Place.At(168, 580, 1780, 520)),
            Widgets.Button(Caption.Plain("By level"), Place.At(184, 596, 330, 72), () => { }, ButtonStyle.Calm, "sort_down", 32, isIconLast: true),
            Widgets.Text(Caption.Plain("Drag a monster up into your team"), Place.At(544, 596, 900, 70), color: Theme.Soft),
            Widgets.Strip(Place.At(184, 686, 1736, 380), out _, 2, 320, 174, 17, [.. Owned.Select(BuildMonster)]),
        ],
    };

    private static UIObject BuildMonster((int Race, int Level, int Candy, int Needed, bool IsInTeam) monster)
    {
        var item = MonsterCellFace.Build(Place.At(0, 0, 320, 174), out var cell);
        Samples.Show(cell.Head, monster.Race);
        cell.Level.Text = $"Level {monster.Level}";
        cell.Candy.Initialize(monster.Candy, monster.Needed);
        cell.IsInTeam = monster.IsInTeam;
        cell.CanLevelUp = monster.Candy >= monster.Needed;
        cell.IsLocked = monster.Level == 0;
        return item;
    }
}
