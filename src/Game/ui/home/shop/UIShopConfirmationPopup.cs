/*
 * Serves both single items and offers: the caller passes a purchase key, a price, the items to
 * show and a callback. Initialize replaces the former contents, sizes the popup and opens it; it
 * can be called again for the next purchase. OnBuyButtonClick sends the stored key to
 * ShopController, lets the candy bars fill if experience was gained, then reports the result and
 * closes. If the price can't be paid, a click leads to ExplainPrice instead.
 */
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Shows what a purchase holds and what it costs, and makes it.</summary>
public sealed class UIShopConfirmationPopup : UIWindowBase
{
    /// <summary>Seconds for which it stays open after a purchase of candy, while the bars fill.</summary>
    private const float ExperienceSeconds = 1.5f;
    private const float Margin = 50;
    private const float LeastWidth = 820;

    /// <summary>Above and below the items.</summary>
    private const float OtherHeight = 310;

    /// <summary>Between the items and the price.</summary>
    private const float SkinHintHeight = 64;

    private readonly ShopItemGrid _items = new(gap: 24);
    private UIObject _skinHint;
    private PriceFace _buyButton;
    /// <summary>
    /// Owned by the popup: the next Initialize destroys them, and until then they remain for
    /// ShowExperience.
    /// </summary>
    private List<UIItem> _spawnedItems = [];
    private Dictionary<string, string> _purchaseKey;
    private string? _currency;
    private SceneObject? _instigator;
    private Action<bool>? _callback;

    public static UIObject Build()
    {
        var popup = new UIShopConfirmationPopup();
        var item = Widgets.Popup(popup, "UIShopConfirmationPopup_title", LeastWidth, 660,
        [
            new UIObject("Items", Place.Top(0, 120) with { Pivot = new(0.5f, 1) }).With(popup._items),
            popup._skinHint = Widgets.Text("UISkinBuyConfirmationPopup_text", Place.Bottom(0, 166, 700, SkinHintHeight), 30, Theme.Dim,
                Alignment.Middle, wraps: true),
            PriceFace.Build(Place.Bottom(0, 38, 360, 104), out popup._buyButton, click: () => popup.OnBuyButtonClick().Forget(), pays: true)
                .Named("Buy"),
        ]);
        // Raised for a click while the button is not interactable, which Initialize arranges when
        // the purse is too small.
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

        _spawnedItems = _items.Fill(items, GetCardSize(items.Count));
        // The cards were already filled on creation, so this stops later refreshes only. The gain
        // then reaches their bars through ShowExperience alone.
        _spawnedItems.ForEach(card => card.UpdateWithUserDataChanges = false);
        var paper = (UIObject)_items.Object.Parent!;
        // Matches a list of exactly one item; a skin among several goods gets no hint.
        _skinHint.Active = items is [var only] && only.IsSkin();
        var otherHeight = _skinHint.Active ? OtherHeight + SkinHintHeight : OtherHeight;
        // One small card needs 310 + 350 = 660 in height, or 724 with the hint. Four cards are 4 *
        // 248 - 24 = 968 wide, which makes the popup 1068.
        paper.Size = new(Math.Max(LeastWidth, _items.Object.Width + 2 * Margin), otherHeight + _items.Object.Height);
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
            // Set before the bars fill, so a failure while showing them would still report the
            // purchase as made.
            isBought = result.Success;
            // Purchases without experience close at once.
            if (result.ExperienceGained is { Count: > 0 } gained)
                await ShowExperience(gained);
        }
        finally
        {
            // Runs also when the purchase throws; the callback then gets false. A popup destroyed
            // during the wait is left alone.
            if (!IsDestroyed)
            {
                // The card is told before the popup closes, so it already looks sold when it comes
                // into view.
                _callback?.Invoke(isBought);
                shopScreen.EnableUserInput();
                SetBusy(false, _buyButton.Button);
                Close();
            }
        }
    }

    /// <summary>
    /// Above four cards the grid has two rows, so they shrink: five need 2 * 324 - 24 = 624 in
    /// height, where three need 350.
    /// </summary>
    private static Vector2 GetCardSize(int count) => count switch
    {
        <= 2 => UIItem.SmallSize,
        <= ShopItemGrid.LongestRow => new(224, 350),
        _ => new(224, 300),
    };

    private void ExplainPrice()
    {
        if (IsOpen)
            ShopGoods.ExplainLackOf(_currency);
    }

    private Task ShowExperience(Dictionary<string, int> gained)
    {
        foreach (var card in _spawnedItems)
            card.OnExperienceGained(gained);

        // Turns the timer's callback into a task, so that OnBuyButtonClick can await the animation
        // before it closes the popup.
        var filled = new TaskCompletionSource();
        this.WaitFor(ExperienceSeconds, filled.SetResult);
        return filled.Task;
    }
}
