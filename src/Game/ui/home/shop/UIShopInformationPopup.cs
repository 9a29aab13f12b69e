/*
 * Fills and opens the popup that tells what a chest can hold. Build creates the window and hands
 * its widgets to the private fields, so it has to run before Initialize. Initialize takes one shop
 * item, writes the texts, picture and ranges of its chest into those widgets and then opens the
 * window.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Shows what a chest of the shop can hold.</summary>
public sealed class UIShopInformationPopup : UIWindowBase
{
    private RichText _nameLabel;
    private Image _picture;
    private RichText _chestDescription;
    private RichText _chestGoldRange;
    private RichText _chestCandiesRange;

    public static UIObject Build()
    {
        var popup = new UIShopInformationPopup();
        return Widgets.Popup(popup, Caption.None, 960, 580,
        [
            Widgets.Title(Caption.None, out popup._nameLabel),
            Widgets.Picture(Place.At(56, 104, 330, 330), out popup._picture),
            Widgets.StatCard("gold", "UIChestActionsPopup_gold", Place.At(440, 136, 450, 128), out popup._chestGoldRange),
            Widgets.StatCard("candy", "UIChestActionsPopup_candy", Place.At(440, 284, 450, 128), out popup._chestCandiesRange),
            Widgets.Text(
                Caption.None, Place.Top(0, 446, 840, 90), out popup._chestDescription, 32, Theme.Dim, Alignment.Middle, wraps: true),
        ]);
    }

    public void Initialize(Item item)
    {
        if (!item.IsChest())
        {
            Log.Error("[UIShopInformationPopup] - unhandled item type: " + item.ItemType);
            return;
        }
        // An item without a chest leaves the popup as it was, neither changed nor opened.
        if (item.FindChest() is not { } chest)
            return;
        _nameLabel.Text = LocalizationManager.GetLocalizedValue(chest.chestName);
        _picture.Sprite = GameDataManager.Instance.GetPicture(chest);
        _chestDescription.Text = LocalizationManager.GetLocalizedValue(chest.description);
        _chestGoldRange.Text = chest.GoldRange;
        _chestCandiesRange.Text = chest.CandyRange;
        // A popup that is open already only gets the new contents.
        if (!IsOpen)
            Open();
    }
}
