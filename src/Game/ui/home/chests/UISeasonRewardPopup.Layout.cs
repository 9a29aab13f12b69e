/*
 * Builds the object tree of the season popup: a showcase for the chest, a card with trophy and
 * rank, a card with the fame before and after, and the button that opens the chest. The out
 * arguments store the changing texts and pictures in the popup's fields, which Initialize fills
 * later, so Build has to run before it.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class UISeasonRewardPopup
{
    public static UIObject Build(out UISeasonRewardPopup popup)
    {
        // Created before the tree, because the out arguments below write into its fields and the
        // button binds its method.
        popup = new();
        return Widgets.Popup(popup, "UISeasonRewardPopup_title", ContainerActionsFace.PopupWidth, ContainerActionsFace.PopupHeight,
        [
            ContainerActionsFace.BuildShowcase(out popup._itemSprite),
            Widgets.Shape(Boxes.Card, Place.At(456, 116, 528, 220),
                Widgets.Text("UISeasonRewardPopup_rank", Place.At(16, 8, 488, 44), 30, Theme.Dim, Alignment.Middle),
                new UIObject("Rank", Place.At(16, 52, 488, 146))
                {
                    Components = [Widgets.CentredRow(16)],
                    Children =
                    [
                        Widgets.Picture(Place.Fill, out popup._trophySprite)
                            .With(new LayoutElement { PreferredWidth = 146 })
                            .Named("Trophy"),
                        Widgets.Heading(Caption.None, Place.Fill, out popup._rankText, 110, align: Alignment.Middle),
                    ],
                }),
            Widgets.Shape(Boxes.Card, Place.At(456, 352, 528, 144),
                BuildFame("UISeasonRewardPopup_previousFame", 12, out popup._prevFameText),
                Widgets.Icon("forward", Place.At(232, 54, 56, 56)),
                BuildFame("UISeasonRewardPopup_currentFame", 292, out popup._curFameText)),
            Widgets.Button("UIChestSlot_open", ContainerActionsFace.LoneButtonPlace, popup.OpenButtonOnClick, size: 46).Named("Open"),
        ]);
    }

    /// <summary>
    /// One half of the fame card, with x as its left edge there. The halves at 12 and 292 are 216
    /// wide, which leaves 228 to 292 for the arrow at 232, 56 wide. The number starts empty.
    /// </summary>
    private static UIObject BuildFame(Caption caption, float x, out RichText fame) => new("Fame", Place.At(x, 8, 216, 114))
    {
        Children =
        [
            Widgets.Text(caption, Place.At(0, 0, 216, 44), 28, Theme.Dim, Alignment.Middle),
            Widgets.Heading(Caption.None, Place.At(0, 44, 216, 64), out fame, 50, align: Alignment.Middle),
        ],
    };
}
