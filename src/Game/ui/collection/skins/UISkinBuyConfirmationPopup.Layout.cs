/*
 * Builds the popup that confirms a skin purchase. The question has its fixed text here, while the
 * name, head and price are stored in fields that Initialize fills, so one popup can serve
 * different skins.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class UISkinBuyConfirmationPopup
{
    public static UIObject Build(out UISkinBuyConfirmationPopup popup)
    {
        popup = new();
        return Widgets.Popup(popup, Caption.None, 800, 720,
        [
            Widgets.Title(Caption.None, out popup._skinNameText),
            HeadFace.BuildFramed(Place.Top(0, 112, 336, 336), out popup._head),
            Widgets.Text("UISkinBuyConfirmationPopup_text", Place.Top(0, 464, 700, 84), 30, Theme.Dim, Alignment.Middle, wraps: true),
            PriceFace.Build(Place.Top(0, 566, 336, 100), out popup._buyButton, click: popup.OnBuyButtonClicked, pays: true).Named("Buy"),
        ]);
    }
}
