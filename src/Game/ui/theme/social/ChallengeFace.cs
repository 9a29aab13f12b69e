using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The banner of a friend's challenge. It lies over every window and leaves the rest of the screen free.</summary>
public static class ChallengeFace
{
    public static UIObject Build(UIWindowBase window, out RichText message, Action accept, Action decline) => new("Challenge", Place.Fill)
    {
        Components = [new Canvas { Order = CanvasOrder.Popups, Enabled = false }, new GroupFader(), window, Widgets.PopupMotion(window)],
        Children =
        [
            Widgets.Panel(Place.Top(0, 20, 1100, 170),
                Widgets.Icon("battle", Place.At(24, 20, 112, 112)),
                Widgets.Heading(Caption.None, Place.At(156, 20, 520, 112), out message, 44).Named("Message"),
                Widgets.Button("UIFriendPanel_accept", Place.At(700, 30, 250, 92), accept, ButtonStyle.Yes).Named("AcceptButton"),
                Widgets.IconButton("close", Place.At(966, 30, 100, 92), decline, ButtonStyle.Danger).Named("DeclineButton"))
                .Named(Motions.PopupBody),
        ],
    };
}
