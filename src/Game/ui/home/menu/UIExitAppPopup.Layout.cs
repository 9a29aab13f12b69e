/*
 * Lays out the question whether to leave the game, with two buttons side by side. Stay calls
 * OnCancelExit on the new popup, Leave the static OnConfirmExit.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class UIExitAppPopup
{
    public static UIObject Build()
    {
        var popup = new UIExitAppPopup();
        return Widgets.Popup(popup, "ExitAppTitle", 820, 560,
        [
            Widgets.Picture("FrontSprites/base_4", Place.Top(0, 112, 260, 260)),
            Widgets.Button("UIExitAppPopup_stay", Place.At(48, 404, 344, 104), popup.OnCancelExit, size: 44).Named("Stay"),
            Widgets.Button("UIExitAppPopup_leave", Place.At(416, 404, 344, 104), OnConfirmExit, ButtonStyle.Danger, size: 44)
                .Named("Leave"),
        ]);
    }
}
