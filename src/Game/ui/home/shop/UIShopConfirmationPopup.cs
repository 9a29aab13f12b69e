using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Shows what a purchase holds and what it costs, and makes it.</summary>
public sealed class UIShopConfirmationPopup : UIWindowBase
{
    /// <summary>Seconds for which it stays open after a purchase of candy, while the bars fill.</summary>
    private const float ExperienceSeconds = 1.5f;
    private const float ItemsWidth = 720;
    private const float ItemGap = 24;

    private PriceFace _buyButton;
    private UIObject _itemsContainer;
    private List<UIItem> _spawnedItems = [];
    private Dictionary<string, string> _purchaseKey;
    private string? _currency;
    private SceneObject? _instigator;
    private Action<bool>? _callback;

    public static UIObject Build()
    {
        var popup = new UIShopConfirmationPopup();
        var item = Widgets.Popup(popup, "UIShopConfirmationPopup_title", 820, 660,
        [
            popup._itemsContainer = new UIObject("Items", Place.Top(0, 120, ItemsWidth, 350))
                .With(new HorizontalLayout { Spacing = ItemGap, Alignment = Alignment.Middle }),
            PriceFace.Build(Place.Top(0, 506, 360, 104), out popup._buyButton, click: () => popup.OnBuyButtonClick().Forget(), pays: true)
                .Named("Buy"),
        ]);
        popup._buyButton.Button.ClickRefused.Add(popup.ExplainPrice);
        return item;
    }

    /// <param name="id">Names what is bought, by one of the <see cref="PurchaseKeys"/>.</param>
    /// <param name="callback">Called with whether the purchase was made.</param>
    public void Initialize(Dictionary<string, string> id, string? currency, float price, List<Item> items, SceneObject? instigator,
        Action<bool>? callback)
    {
        _purchaseKey = id;
        _currency = currency;
        _instigator = instigator;
        _callback = callback;
        foreach (var former in _spawnedItems)
            former.Object.Destroy();

        var width = Math.Min(UIItem.SmallSize.X, (ItemsWidth + ItemGap) / items.Count - ItemGap);
        _spawnedItems = items.ConvertAll(item =>
            UIItem.Create(item, ItemPanelType.OfferItem, UIItem.SmallSize with { X = width }, _itemsContainer));
        _buyButton.ShowPrice(currency, price);
        _buyButton.Button.Interactable = ShopGoods.CanPay(currency, price);
        if (!IsOpen)
            Open();
    }

    public async Task OnBuyButtonClick()
    {
        var shopScreen = Scenes.Find<UIShopScreen_new>()!;
        var isBought = false;
        SetBusy(true, _buyButton.Button);
        shopScreen.DisableUserInput();
        try
        {
            var result = await Scenes.Find<ShopController>()!.BuyItemAsync(_purchaseKey, _instigator);
            isBought = result.Success;
            if (result.ExperienceGained is { Count: > 0 } gained)
                await ShowExperience(gained);
        }
        finally
        {
            if (!IsDestroyed)
            {
                _callback?.Invoke(isBought);
                shopScreen.EnableUserInput();
                SetBusy(false, _buyButton.Button);
                Close();
            }
        }
    }

    private void ExplainPrice()
    {
        if (IsOpen && !_buyButton.Button.Face.IsBusy)
            ShopGoods.ExplainLackOf(_currency);
    }

    private Task ShowExperience(Dictionary<string, int> gained)
    {
        foreach (var card in _spawnedItems)
            card.OnExperienceGained(gained);

        var filled = new TaskCompletionSource();
        this.WaitFor(ExperienceSeconds, filled.SetResult);
        return filled.Task;
    }
}
