/*
 * Builds the name popup and fills the fields that the rest of the class works with. The screen is
 * created first, because the rows write into it and the Ok button calls it.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class UIPlayerNameScreen
{
    public static UIObject Build(out UIPlayerNameScreen screen)
    {
        screen = new UIPlayerNameScreen();
        // Spinner, tick and cross share this one place beside the input, so only one may show at a
        // time; ClearVerdict hides all three.
        var verdict = Place.At(762, 392, 72, 72);
        return Widgets.Popup(screen, "UIPlayerNameScreen_title", 900, 720,
        [
            Widgets.Picture("FrontSprites/base_4", Place.Top(0, 108, 260, 260)),
            Widgets.Input("UIPlayerNameScreen_hint", Place.At(142, 384, 604, 88), out screen._inputField, 40).Named("Name"),
            screen._loadingEffect = Widgets.LateSpinner(verdict),
            screen._correctIcon = Widgets.Tick(verdict).Named("Free"),
            screen._errorIcon = Widgets.Icon("cross", verdict).Named("Refused"),
            Forms.Error(480, out screen._errorMessage),
            Widgets.Button("Forms_ok", Place.Top(0, 564, 440, 104), out screen._nextButton, size: 44, click: screen.OnOkbuttonClicked)
                .Named("Ok"),
        ]);
    }
}
