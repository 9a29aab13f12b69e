/*
 * Builds the chest popup: title, picture, description, the gold and candy ranges, and the actions
 * below them. The shared strip serves chests with an unlock time, and a separate claim button
 * serves the advert chest. Both lie at the same height, and SetState decides which is visible.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class UIChestActionsPopup
{
    public static UIObject Build(out UIChestActionsPopup popup)
    {
        // Assigned first, because the builders below fill its fields and bind its methods as click
        // handlers.
        popup = new();
        return Widgets.Popup(popup, Caption.None, ContainerActionsFace.PopupWidth, ContainerActionsFace.PopupHeight,
        [
            Widgets.Title(Caption.None, out popup._chestNameText),
            ContainerActionsFace.BuildShowcase(out popup._sprite),
            Widgets.Text(Caption.None, Place.At(460, 116, 520, 140), out popup._chestDescriptionText, 34, Theme.Dim, wraps: true),
            BuildRange("gold", "UIChestActionsPopup_gold", 272, out popup._chestGoldRangeText),
            BuildRange("candy", "UIChestActionsPopup_candy", 392, out popup._chestCandiesRangeText),
            popup.BuildActions("UIChestActionsPopup_unlock", "UIChestActionsPopup_cantUnlockYet",
                popup.UnlockChest, popup.AccelerateChest, popup.OpenChest),
            Widgets.Button("UIChestActionsPopup_claim", ContainerActionsFace.LoneButtonPlace, out popup._unlockButtonAd, size: 46,
                click: popup.OpenAdChest)
                .Named("Claim"),
        ]);
    }

    /// <summary>
    /// Cards are 104 high: the first spans 272 to 376 and the second 392 to 496, level with the
    /// bottom edge of the showcase.
    /// </summary>
    private static UIObject BuildRange(string icon, Caption caption, float y, out RichText range) =>
        Widgets.Shape(Boxes.Card, Place.At(456, y, 528, 104),
            Widgets.Icon(icon, Place.At(16, 10, 72, 72)),
            Widgets.Text(caption, Place.At(104, 0, 190, 90), 32, Theme.Dim),
            Widgets.Heading(Caption.None, Place.At(300, 0, 198, 90), out range, 44, align: Alignment.MiddleRight));
}
