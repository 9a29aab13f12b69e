/*
 * Keeps a card in step with its item and the player's data, and starts the purchase. Initialize
 * stores the item, subscribes to changes and does the first fill; later events come back through
 * OnUserdDataChanged, which redraws the goods and then evaluates whether they can be bought.
 * OpenConfirmation hands the popup a purchase key and OnBuyRequestProcessed, through which the
 * result returns. Copies, told by their panel type, skip the timer, the price and the ownership
 * check.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The card of one thing for sale. A tap asks to buy it; a copy in an offer or in the confirmation only shows it.</summary>
public partial class UIItem : ShopCard
{
    private ShopItemFace _face;
    private RichText _previousLabel;
    private ItemPanelType _panelType;
    private Item? _itemDescription;
    /// <summary>
    /// Starts from the item's description and is set by SetAsBought; refreshes do not reset it.
    /// </summary>
    private bool _bought;

    /// <summary>
    /// Recomputed by each EvaluateAlreadyOwned on a card that is not a copy, so a value set from
    /// outside lasts until the next refresh.
    /// </summary>
    public bool ClickEnabled { get; set; } = true;

    /// <summary>Off while a copy shows what a purchase gains: its bar would count the bought candy twice.</summary>
    public bool UpdateWithUserDataChanges { get; set; } = true;

    private static UserData User => GameManager.Instance.UserData;

    private static GameDataManager Data => GameDataManager.Instance;

    private bool IsCopy => _panelType == ItemPanelType.OfferItem;

    public void Initialize(Item? itemDescription, ItemPanelType panelType)
    {
        // Returns before the item is stored, so the card stays empty and without subscriptions;
        // the other methods test for a missing item for that reason.
        if (itemDescription == null || !User.IsTutorialFinished)
            return;
        _panelType = panelType;
        _itemDescription = itemDescription;
        Listen(MainMenuManager.Instance.OnUserdDataChangedEvent, OnUserdDataChanged);
        // Candy shows its monster as the selected team has it.
        if (itemDescription.IsExperience())
        {
            Listen(Scenes.Find<UIMonsterEditorPopup>()?.OnCustomizationChangedEvent, OnCustomizationChanged);
            Listen(Scenes.Find<UIMonsterDataManager>()?.OnStoredEvent, OnUserdDataChanged);
        }
        if (!IsCopy)
        {
            _bought = itemDescription.Bought;
            _face.HasInfo = itemDescription.IsChest();
            ShopCountdown.Start(Object, _face.Timer, itemDescription,
                () => Log.Info("[UIItem] - {0} executing ElementExpiredEvent", itemDescription.Name));
            // An unknown currency is only logged; the card stays, and its price appears without an
            // icon.
            if (!string.IsNullOrEmpty(itemDescription.Currency) && !ShopGoods.IsKnownCurrency(itemDescription.Currency))
                Log.Error("[UIItem] - Currency not set or not recognized!");
        }
        OnUserdDataChanged();
    }

    /// <summary>Offers it for its price, unless the player has bought it or can't use it.</summary>
    public void EvaluateAlreadyOwned()
    {
        if (_itemDescription is not { } item || IsCopy)
            return;
        // A purchase outranks ownership: goods just bought and now owned read "Claimed", not
        // "Unavailable".
        var refusal = _bought ? "Claimed" : IsOwned(item) ? "Unavailable" : null;
        ClickEnabled = refusal == null;
        _face.IsSold = !ClickEnabled;
        _face.Sold.Text = refusal == null ? "" : LocalizationManager.GetLocalizedValue(refusal);
        _face.Candy.Object.Active = ClickEnabled;
        _face.Price.Object.Active = ClickEnabled;
        _face.Price.ShowPrice(item.Currency, item.Price);
        // ShowFormerPrice hides the label for a regular price of 0, which is passed for candy and
        // for cards that can't be bought.
        var regularPrice = ClickEnabled && !item.IsExperience() ? item.GetRegularPrice() : 0;
        ShopGoods.ShowFormerPrice(_previousLabel, regularPrice, item.Price);
    }

    public void SetAsBought()
    {
        _bought = true;
        EvaluateAlreadyOwned();
    }

    public void OnBuyRequestProcessed(bool success)
    {
        // Types with FIXED can be bought repeatedly and stay on sale; an item without a type is
        // marked. The answer may arrive after the card is gone, hence the check for destruction.
        if (success && !IsDestroyed && _itemDescription?.ItemType?.Contains("FIXED") != true)
            SetAsBought();
    }

    public void OnInfoButtonClicked() => Scenes.Find<UIShopInformationPopup>()!.Initialize(_itemDescription!);

    /// <summary>Shows all that depends on the player's data.</summary>
    public void OnUserdDataChanged()
    {
        if (_itemDescription == null || !UpdateWithUserDataChanges)
            return;
        // Not awaited: the monster's head may still be loading while the price and the sold state
        // are already updated.
        InitializeStandard(_itemDescription).Forget();
        EvaluateAlreadyOwned();
    }

    public void OnCustomizationChanged(string monsterUID)
    {
        // Another monster's new look does not concern this card.
        if (_itemDescription?.FindFedMonster()?.monsterUID == monsterUID)
            OnUserdDataChanged();
    }

    /// <summary>A tap on a copy belongs to the offer around it.</summary>
    protected internal override void OnTapped()
    {
        // A copy with no offer above it, as in the confirmation popup, ignores the tap.
        if (IsCopy)
            Object.GetInParents<UIOffer>()?.OnTapped();
        else
            OpenConfirmation();
    }

    /// <summary>
    /// Judged by the catalogue's class; goods without an entry count as not owned. Candy is refused
    /// once its monster has the experience for the highest level, but stays on sale while the
    /// player has no such monster.
    /// </summary>
    private static bool IsOwned(Item item) => item.FindDefinition()?.ItemClass switch
    {
        UserData.MonsterClass => User.MonsterPool.Exists(monster => item.HasId(GameConfig.MONSTER_ID_PREFIX + monster.monsterRaceID)),
        UserData.MonsterSkinClass => User.MonsterSkins.Exists(skin => item.HasId(ItemIds.MonsterSkinPrefix + skin.Id)),
        UserData.BundleClass =>
            item.IsExperience() && item.FindFedMonster() is { } fed && GameDataUtils.MonsterHasExperienceToMaxLevel(fed),
        _ => false,
    };

    private void OpenConfirmation()
    {
        if (_itemDescription is not { } item || !ClickEnabled)
            return;
        // Repeatable goods are bought by their catalogue id, for instance a BOX_FIXED; the others
        // by the UID of this very entry in the shop.
        Dictionary<string, string> key = item.ItemType?.Contains("_FIXED") == true
            ? new() { [PurchaseKeys.FixedItemId] = $"{item.ItemId}" }
            : new() { [PurchaseKeys.Uid] = $"{item.UID}" };
        Scenes.Find<UIShopConfirmationPopup>()!.Initialize(key, item.Currency, item.Price, [item], Object, OnBuyRequestProcessed);
    }
}
