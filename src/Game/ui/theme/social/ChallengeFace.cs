using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The banner of a friend's challenge. It lies over every window, between the player's name and gold.</summary>
public static class ChallengeFace
{
    public static UIObject Build(UIWindowBase window, out RichText message, Action accept, Action decline)
    {
        var panel = Widgets.Panel(Place.Fill,
            Widgets.Icon("battle", Place.At(16, 10, 64, 64)),
            Widgets.Heading(Caption.None, Place.At(90, 8, 420, 68), out message, 36).Named("Message"),
            Widgets.Button("UIFriendPanel_accept", Place.At(20, 82, 372, 80), accept, ButtonStyle.Yes).Named("AcceptButton"),
            Widgets.IconButton("close", Place.At(408, 82, 100, 80), decline, ButtonStyle.Danger).Named("DeclineButton"));
        // With a long name it takes two lines.
        message.Wraps = true;
        var canvas = new Canvas { Order = CanvasOrder.Popups, Enabled = false };
        return new("Challenge", Place.At(552, 12, 540, 192))
        {
            Components = [canvas, new GroupFader(), window, Widgets.PopupMotion(window)],
            Children = [panel.Named(Motions.PopupBody)],
        };
    }
}
