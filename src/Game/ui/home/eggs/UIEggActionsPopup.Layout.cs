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
            popup.BuildActions("UIEggActionsPopup_cantUnlockYet", popup.UnlockContainer, popup.AccelerateContainer, popup.OpenContainer),
        ]);
    }

    /// <summary>An empty nest, and a card that covers it while an egg waits there.</summary>
    private UIObject BuildQueuePanel(int index) => new("Queue", Place.At(456 + index % QueueColumns * 181, 172 + index / QueueColumns * 169, 166, 155))
    {
        Children =
        [
            Widgets.Shape(Boxes.Well, Place.Fill),
            Widgets.Shape(Boxes.Card, Place.Fill, Widgets.Picture(Place.Centre(0, 4, 128, 128), out _queuePictures[index])).Named("EggPanel"),
        ],
    };
}
