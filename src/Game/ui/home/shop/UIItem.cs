using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The card of one thing for sale. A tap asks to buy it; a copy in an offer or in the confirmation only shows it.</summary>
public partial class UIItem : ShopCard
{
    private ShopItemFace _face;
    private RichText _previousLabel;
    private ItemPanelType _panelType;
    private Item? _itemDescription;
    private UIMonsterEditorPopup? _monsterEditorPopup;
    private bool _bought;

    public bool ClickEnabled { get; set; } = true;

    private static UserData User => GameManager.Instance.UserData;

    private static GameDataManager Data => GameDataManager.Instance;

    private bool IsCopy => _panelType == ItemPanelType.OfferItem;

    public void Initialize(Item? itemDescription, ItemPanelType panelType)
    {
        if (itemDescription == null || !User.IsTutorialFinished)
            return;
        _panelType = panelType;
        _itemDescription = itemDescription;
        InitializeStandard(itemDescription).Forget();
        if (IsCopy)
            return;
        ShopCountdown.Start(Object, _face.Timer, itemDescription,
            () => Log.Info("[UIItem] - {0} executing ElementExpiredEvent", itemDescription.Name));
        _face.HasInfo = itemDescription.IsChest();
        if (!string.IsNullOrEmpty(itemDescription.Currency) && !ShopGoods.IsKnownCurrency(itemDescription.Currency))
            Log.Error("[UIItem] - Currency not set or not recognized!");

        ShowPrice();
        if (!itemDescription.IsExperience())
            ShopGoods.ShowFormerPrice(_previousLabel, itemDescription.GetRegularPrice(), itemDescription.Price);
        if (itemDescription.Bought)
            SetAsBought();
        EvaluateAlreadyOwned();
    }

    public void EvaluateAlreadyOwned()
    {
        if (_itemDescription is { Bought: false } item && ClickEnabled && IsOwned(item))
            ShowSoldOut("Unavailable");
    }

    public void SetAsBought()
    {
        _bought = true;
        ShowSoldOut("Claimed");
    }

    public void OnBuyRequestProcessed(bool success)
    {
        if (success && !IsDestroyed && _itemDescription?.ItemType?.Contains("FIXED") != true)
            SetAsBought();
    }

    public void OnInfoButtonClicked() => Scenes.Find<UIShopInformationPopup>()!.Initialize(_itemDescription!);

    public void OnUserdDataChanged()
    {
        if (_itemDescription == null)
            return;
        ShowPrice();
        EvaluateAlreadyOwned();
        if (_itemDescription.IsExperience())
            UpdateExp().Forget();
    }

    public void OnCustomizationChanged(string monsterUID)
    {
        if (User.FindMonster(monsterUID) is { } monster && monster.monsterRaceID == _expMonsterRaceId)
            ShowHeadOf(monster).Forget();
    }

    /// <summary>A tap on a copy belongs to the offer around it.</summary>
    protected internal override void OnTapped()
    {
        if (IsCopy)
            Object.GetInParents<UIOffer>()?.OnTapped();
        else
            OpenConfirmation();
    }

    // A copy does not follow the player's data: its bar would count the bought candy twice.
    protected override void OnStart()
    {
        if (IsCopy)
            return;
        _monsterEditorPopup = Scenes.Find<UIMonsterEditorPopup>();
        _monsterEditorPopup?.OnCustomizationChangedEvent.Add(OnCustomizationChanged);
        MainMenuManager.Instance.OnUserdDataChangedEvent.Add(OnUserdDataChanged);
    }

    protected override void OnDestroy()
    {
        _monsterEditorPopup?.OnCustomizationChangedEvent.Remove(OnCustomizationChanged);
        if (!MainMenuManager.IsDestroyed)
            MainMenuManager.Instance.OnUserdDataChangedEvent.Remove(OnUserdDataChanged);
    }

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
        Dictionary<string, string> key = item.ItemType?.Contains("_FIXED") == true
            ? new() { [PurchaseKeys.FixedItemId] = $"{item.ItemId}" }
            : new() { [PurchaseKeys.Uid] = $"{item.UID}" };
        Scenes.Find<UIShopConfirmationPopup>()!.Initialize(key, item.Currency, item.Price, [item], Object, OnBuyRequestProcessed);
    }

    private void ShowPrice() => _face.Price.ShowPrice(_itemDescription!.Currency, _itemDescription.Price);

    private void ShowSoldOut(string reasonKey)
    {
        ClickEnabled = false;
        _face.IsSold = true;
        _face.Sold.Text = LocalizationManager.GetLocalizedValue(reasonKey);
        _face.Price.Object.Active = false;
        _face.Candy.Object.Active = false;
        _previousLabel.Object.Parent!.Active = false;
    }
}
