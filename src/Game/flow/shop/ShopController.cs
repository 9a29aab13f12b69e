using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// Fetches the shop's offers from the social server and buys from them. The menu scene has one, which does nothing during the tutorial.
/// </summary>
public sealed partial class ShopController : Component
{
    /// <summary>Seconds until a shop that still lists what has just ended is asked for again. Each later pause is twice as long.</summary>
    private const double FirstPause = 5;
    private const double LongestPause = 600;

    private Shop? _lastShopRetrieved;

    /// <summary>When the last of what the shop lists as ended did so; null if it lists nothing like that.</summary>
    private DateTime? _lastEnd;
    private double _pause;
    private double _nextRequestTime;

    public GameEvent<Shop> ShopReceivedEvent { get; } = new();

    /// <summary>Carries the instance ids of the chests that were granted, and the element that started the purchase.</summary>
    public GameEvent<List<string>, SceneObject?> PurchaseAppliedEvent { get; } = new();

    /// <summary>A localised message for the screens to show.</summary>
    public GameEvent<string> ToastEvent { get; } = new();

    private static UserData User => GameManager.Instance.UserData;

    public static SceneObject Build()
    {
        var item = new SceneObject(nameof(ShopController));
        item.Add<ShopController>();
        return item;
    }

    /// <summary>Fetches the offers. After a refusal the last ones stay.</summary>
    public Task Initialize() => Fetch(isRepeated: false);

    public Task FetchShopFromSocial() => Initialize();

    /// <param name="customData">Names what is bought, by one of the <see cref="PurchaseKeys"/>.</param>
    /// <param name="instigator">The screen element from which the rewards fly.</param>
    public async Task<ShopControllerPurchaseResult> BuyItemAsync(Dictionary<string, string> customData, SceneObject? instigator)
    {
        if (!User.IsTutorialFinished)
            return new(Success: false);
        var request = Json.Write(customData);
        var response = await SendPurchase(request);
        if (response is not { success: true })
        {
            ReportFailedPurchase(request, response?.id);
            return new(Success: false);
        }
        ApplyPurchaseResult(response.purchaseResultData, instigator);
        return new(Success: true, response.purchaseResultData.experienceGained);
    }

    public void DebugBuyItem(string uid) => BuyItemAsync(new() { [PurchaseKeys.Uid] = uid }, Object).Forget();

    protected override void OnWake()
    {
        Listen(MainMenuManager.OnAllPlayerDataRetrievedEvent, OnAllDataRetrieved);
        Listen(ShopEvents.ElementExpiredEvent, OnElementExpiredEvent);
    }

    protected override void OnStep()
    {
        if (_lastEnd == null || Clock.GameTime < _nextRequestTime)
            return;
        StartPause(Math.Min(2 * _pause, LongestPause));
        Fetch(isRepeated: true).SendAndForget();
    }

    /// <param name="isRepeated">A shop that is still the same is not announced again, and the page stays as it is.</param>
    private async Task Fetch(bool isRepeated)
    {
        if (!User.IsTutorialFinished)
            return;
        Log.Info("[ShopController] - starting to request shop");
        var requestTime = DateTimeHelper.UtcNow;
        if (await SocialClientManager.Instance.RequireClient().RequestShopAsync() is not { success: true } response)
        {
            Log.Error("[ShopController] - RequestShop failed");
            return;
        }
        Log.Info("[ShopController] - shop received from social");
        var shop = response.Shop;
        // What ends only now announces that itself, and the shop is asked for at once.
        var lastEnd = ShopEndings.RemoveEnded(shop.Children, requestTime);
        if (lastEnd > (_lastEnd ?? DateTime.MinValue))
            StartPause(FirstPause);
        _lastEnd = lastEnd;

        var isNew = !isRepeated || Json.Write(shop.Children) != Json.Write(_lastShopRetrieved?.Children);
        _lastShopRetrieved = shop;
        if (isNew)
            ShopReceivedEvent.Raise(shop);
    }

    private void StartPause(double seconds)
    {
        _pause = seconds;
        _nextRequestTime = Clock.GameTime + seconds;
    }

    private void OnAllDataRetrieved()
    {
        Log.Info("[ShopController] - OnAllDataRetrieved event received");
        Initialize().SendAndForget();
    }

    private void OnElementExpiredEvent() => FetchShopFromSocial().SendAndForget();

    /// <summary>Null when no purchase record comes back.</summary>
    private async Task<PurchaseShopItemResponse?> SendPurchase(string request)
    {
        try
        {
            return await SocialClientManager.Instance.RequireClient().PurchaseShopItemAsync(request, ApplyLatePurchase);
        }
        catch (NotConnectedException)
        {
            return null;
        }
    }

    /// <summary>The player was told that the purchase failed, but has paid.</summary>
    private void ApplyLatePurchase(PlayerResponseBase response)
    {
        // After a battle, the player's record has brought it already.
        if (IsDestroyed || response is not PurchaseShopItemResponse { success: true } purchase)
            return;
        ApplyPurchaseResult(purchase.purchaseResultData);
        FetchShopFromSocial().SendAndForget();
    }

    private void ReportFailedPurchase(string request, uint? requestId)
    {
        Log.Error("[ShopController] - RequestBuy failed");
        ToastEvent.Raise(LocalizationManager.GetLocalizedValue("purchase_error"));
        var details = $"PurchaseShopItem failed. PlayerId: {User.PlayerId}, purchaseRequest id: {requestId}. \n"
            + $" request custom data: {request}. \n Shop as seen in the client: {Json.Write(_lastShopRetrieved)}";
        this.WaitForOneFrame(() =>
        {
            FetchShopFromSocial().SendAndForget();
            Log.Exception(new InvalidOperationException(details), this);
        });
    }
}
