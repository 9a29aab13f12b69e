/*
 * Builds the trainer popup: a title row, the portrait between two arrows, and the Ok button. The
 * rows write their parts into the popup, so it is created before them.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class UIPlayerSkinPopup
{
    public static UIObject Build(out UIPlayerSkinPopup popup)
    {
        popup = new UIPlayerSkinPopup();
        // The popup has no caption of its own; OnOpened writes the question with the player's name
        // into _titleLabel.
        return Widgets.Popup(popup, Caption.None, 960, 760,
        [
            Widgets.Shape(Boxes.DarkRow, Place.Top(0, 48, 820, 96), Widgets.Value(Place.Inset(24, 8, 24, 8), out popup._titleLabel, 44)),
            PortraitFace.Build(Place.Top(0, 180, 380, 380), out popup._trainerImage),
            Widgets.PreviousButton(Place.Top(-300, 320, 104, 100), out _, click: popup.OnPreviousTrainerButtonClick),
            Widgets.IconButton("forward", Place.Top(300, 320, 104, 100), popup.OnNextTrainerButtonClick).Named("Next"),
            Widgets.Button("Forms_ok", Place.Top(0, 604, 440, 104), out popup._okButton, size: 44, click: popup.OnNextButtonClick)
                .Named("Ok"),
        ]);
    }
}
