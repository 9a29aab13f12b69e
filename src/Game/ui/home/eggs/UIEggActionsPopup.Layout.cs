/*
 * Builds the egg popup: the egg's title and showcase, a grid of waiting eggs, a notice for an
 * empty queue, and the action buttons bound to the popup's own methods. The popup is created
 * first, because the builders write into its fields.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class UIEggActionsPopup
{
    private const int QueueColumns = 3;

    public static UIObject Build(out UIEggActionsPopup popup)
    {
        popup = new();
        return Widgets.Popup(popup, Caption.None, ContainerActionsFace.PopupWidth, ContainerActionsFace.PopupHeight,
        [
            Widgets.Title(Caption.None, out popup._containerNameText),
            ContainerActionsFace.BuildShowcase(out popup._sprite),
            Widgets.Text("UIEggActionsPopup_queue", Place.At(460, 112, 520, 52), 34, Theme.Dim),
            .. Enumerable.Range(0, popup._queuePictures.Length).Select(popup.BuildQueuePanel),
            popup._emptyQueue = Widgets.Shape(Boxes.Well, Place.At(456, 172, 528, 324),
                Widgets.Text("UIEggActionsPopup_noQueue", Place.Inset(48, 8, 48, 8), 34, Theme.Dim, Alignment.Middle, wraps: true)),
            popup.BuildActions("UIEggActionsPopup_hatch", "UIEggActionsPopup_cantUnlockYet",
                popup.UnlockContainer, popup.AccelerateContainer, popup.OpenContainer),
        ]);
    }

    private UIObject BuildQueuePanel(int index)
    {
        // Index 4 is column 1, row 1, so it sits at 456 + 181 = 637 and 172 + 169 = 341. Six
        // panels end at 984 and 496, exactly covering the area of the empty notice.
        var place = Place.At(456 + index % QueueColumns * 181, 172 + index / QueueColumns * 169, 166, 155);
        return Widgets.Shape(Boxes.Card, place, Widgets.Picture(Place.Centre(0, 4, 128, 128), out _queuePictures[index])).Named("EggPanel");
    }
}
