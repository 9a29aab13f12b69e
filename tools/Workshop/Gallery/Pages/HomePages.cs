/*
 * Shows the home screen in its ordinary and its extreme states, along with its popups and some
 * loose widgets. Most entries build the sample menu and pass one of two callbacks: change alters
 * the player's data, and open acts on the finished screen. The widgets page does without the menu
 * and places its parts by hand.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;
using static MonsterFive.PlayerDataChangedEvent;

namespace MonsterFive.Workshop;

/// <summary>The home screen and its own popups.</summary>
internal static class HomePages
{
    [Entry("Home", "Screen")]
    public static SceneObject Home() => SampleMenu.Build();

    /// <summary>
    /// The balances stay as they are; only events are queued, which claim that part of each balance
    /// was just won.
    /// </summary>
    [Entry("Home", "Gains", Seconds = 1.6f)]
    public static SceneObject Gains() => SampleMenu.Build(change: player =>
    {
        Gain(DataType.GOLD, player.Gold, 30);
        Gain(DataType.GEMS, player.Gems, 3);
        Gain(DataType.DAILY_KO, player.DailyKillsCount, 3);
    });

    /// <summary>
    /// Twenty-five times W, a wide letter, tries the room for the name.
    /// </summary>
    [Entry("Home", "Long name")]
    public static SceneObject LongName() => SampleMenu.Build(change: player => player.DisplayName = new('W', 25));

    [Entry("Home", "Riches and no season")]
    public static SceneObject Riches() => SampleMenu.Build(change: player =>
    {
        player.Gold = 1_234_567;
        player.Gems = 12_345_678;
        // This is the largest value an int can hold, so adding even one to it would overflow.
        player.RainbowStones = 2_147_483_647;
        GameManager.Instance.CurrentSeasonData = null;
    });

    [Entry("Home", "Leave the game")]
    public static SceneObject Exit() => SampleMenu.Build(open: _ => SampleMenu.Find<UIExitAppPopup>().Open());

    [Entry("Home", "Contact")]
    public static SceneObject Contact() => SampleMenu.Build(open: home => home.ShowContactPopup());

    [Entry("Home", "Small widgets")]
    public static SceneObject SmallWidgets()
    {
        // The settings button and both buttons in the dark box toggle this one menu, which is
        // attached to the box as a component.
        var menu = new UISideMenu();
        var update = UIUpdateButton.Build(Place.At(1200, 400, 320, 96));
        update.Active = true;
        var link = Widgets.Text(Caption.None, Place.At(1200, 540, 600, 60), out var text, 34, Color.White).With(new LinkOpener());
        text.Text = "A text with <link=\"https://example.com\"><color=blue>a link</color></link> in it";
        return Samples.Page(() => GameEvents.ConnectionQualityChanged.Raise(ConnectionQuality.UNRELIABLE, NetErrorCode.SUCCESS),
            UIConnectionIcon.Build(),
            Widgets.IconButton("settings", Place.At(400, 400, 92, 88), menu.Toggle),
            Widgets.Shape(Boxes.Dark, Place.At(510, 400, 400, 250),
                Widgets.Button("UIClientOffline_news", Place.At(24, 24, 342, 88), menu.Toggle, ButtonStyle.Calm, "news"),
                Widgets.Button("UIClientOffline_report", Place.At(24, 126, 342, 88), menu.Toggle, ButtonStyle.Calm, "report")).With(menu),
            update,
            link);
    }

    /// <summary>
    /// The previous value is worked out backwards from the present balance: with 500 gold and an
    /// amount of 30, the event tells of a rise from 470 by 30.
    /// </summary>
    private static void Gain(DataType type, int balance, int amount) =>
        GameManager.Instance.pendingPlayerDataEvents.Push(
            new() { type = type, prevValue = balance - amount, changedAmount = amount, fromBattle = true });
}
