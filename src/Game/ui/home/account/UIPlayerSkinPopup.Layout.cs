using MonsterFive.Engine;

namespace MonsterFive;

public partial class UIPlayerSkinPopup
{
    public static UIObject Build(out UIPlayerSkinPopup popup)
    {
        popup = new UIPlayerSkinPopup();
        var leftArrow = Widgets.Icon("forward", Place.Centre(42, 42));
        leftArrow.LocalScale = new(-1, 1, 1);
        return Widgets.Popup(Caption.None, 960, 760,
        [
            Widgets.Shape(Boxes.DarkRow, Place.Top(0, 48, 820, 96), Widgets.Value(Place.Inset(24, 8, 24, 8), out popup._titleLabel, 44)),
            PortraitFace.Build(Place.Top(0, 180, 380, 380), out popup._trainerImage),
            Widgets.Button(new UIObject("Arrow", Place.Fill) { Children = [leftArrow] }, Place.Top(-300, 320, 104, 100), out _, ButtonStyle.Calm,
                popup.OnPreviousTrainerButtonClick).Named("Previous"),
            Widgets.IconButton("forward", Place.Top(300, 320, 104, 100), popup.OnNextTrainerButtonClick).Named("Next"),
            Widgets.Button("Forms_ok", Place.Top(0, 604, 440, 104), out popup._okButton, size: 44, click: popup.OnNextButtonClick).Named("Ok"),
        ]).With(popup).Named(nameof(UIPlayerSkinPopup));
    }
}
