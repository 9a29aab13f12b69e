/*
 * Builds the popup that confirms a re-roll and stores its title, look, warning and price button in
 * fields, which Initialize fills for each request. The recolour window is handed over here because
 * ReRoll opens it.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class UIReRollConfirmationPopup
{
    public static UIObject Build(UIMonsterRecolorWindow recolorWindow, out UIReRollConfirmationPopup popup)
    {
        popup = new() { _recolorWindow = recolorWindow };
        return Widgets.Popup(popup, Caption.None, 960, 720,
        [
            Widgets.Title(Caption.None, out popup._reRollTitleText),
            LookCellFace.Build(Place.Top(0, 112, 336, 336), out popup._look),
            Widgets.Text(Caption.None, Place.Top(0, 464, 820, 84), out popup._warningText, 30, Theme.Dim, Alignment.Middle, wraps: true),
            PriceFace.Build(Place.Top(0, 566, 336, 100), out popup._reRollButton, click: popup.ReRoll, pays: true).Named("Confirm"),
        ]);
    }
}
