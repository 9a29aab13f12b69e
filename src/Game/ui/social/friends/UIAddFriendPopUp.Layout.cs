/*
 * Builds the add-friend popup's window and fills the fields that the search and request methods
 * work with. The search button passes the typed text to FindPlayer, and the add button starts
 * AddFriend without waiting for it. Spinner, tick and cross share one spot, as do the error text
 * and the found name, so ClearResult has to empty the old result before another is shown.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class UIAddFriendPopUp
{
    public static UIObject Build(out UIAddFriendPopUp result)
    {
        // The click handlers need a local variable, because a lambda cannot capture an out
        // parameter.
        var popup = result = new UIAddFriendPopUp();
        var sign = Place.At(64, 284, 88, 88);
        return Widgets.Popup(popup, "UIAddFriendPopUp_title", 860, 560,
        [
            Widgets.Input("UIAddFriendPopUp_name", Place.At(56, 130, 610, 92), out popup._nameField, 38).Named("Name"),
            Widgets.IconButton("search", Place.At(682, 130, 110, 92), () => popup.FindPlayer(popup._nameField.Text), size: 48),
            Widgets.Shape(Boxes.Well, Place.At(44, 260, 760, 136)),
            popup._hint = Widgets.Text("UIAddFriendPopUp_hint", Place.At(74, 268, 700, 120), 30, Theme.Dim, Alignment.Middle, wraps: true),
            popup._loadingEffect = Widgets.LateSpinner(sign),
            popup._correctIcon = Widgets.Tick(sign),
            popup._errorIcon = Widgets.Icon("cross", sign),
            Widgets.Text(Caption.None, Place.At(176, 268, 610, 120), out popup._errorText, 32, Theme.BadNewsOnPaper, wraps: true)
                .Named("Error"),
            Widgets.Heading(Caption.None, Place.At(176, 268, 610, 120), out popup._resultPlayerText, 52).Named("Found"),
            Widgets.Button("UIFriendScreen_add", Place.Top(0, 422, 340, 96), out popup._addFriendButton, ButtonStyle.Yes, "addfriend",
                click: () => popup.AddFriend().Forget()).Named("Send"),
        ]);
    }
}
