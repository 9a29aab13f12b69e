using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Shows on the shop's tab that there is something new, until the shop is visited.</summary>
public sealed class ShopBadges(UIShopScreen_new shopScreen) : UIComponent
{
    private UIObject _offerNotification;
    private UIObject _standardNotification;

    /// <summary>Where both badges are shown, the offer's covers the other.</summary>
    public static UIObject Build(UIShopScreen_new shopScreen)
    {
        var badges = new ShopBadges(shopScreen);
        return new("Badges", Place.Fill)
        {
            Components = [badges],
            Children =
            [
                badges._standardNotification = Widgets.Badge(Caption.Plain("!"), out _).Named("NewsBadge").Inactive(),
                badges._offerNotification = Widgets.Badge(Caption.Plain("%"), Place.At(102, -18, 58, 58), out _, Theme.Press)
                    .Named("OfferBadge").Inactive(),
            ],
        };
    }

    protected override void OnWake()
    {
        shopScreen.OnShopScreenOpened.Add(OnShopScreenOpened);
        Scenes.Find<ShopController>()?.ShopReceivedEvent.Add(OnShopRetrieved);
    }

    private void OnShopRetrieved(Shop? shop)
    {
        Log.Info("[UIClientOffline] - shop description received");
        if (shop == null)
            return;
        if (shop.newOfferAdded)
            _offerNotification.Active = true;
        else if (shop.newItemAdded || shop.newDailyRotation)
            _standardNotification.Active = true;
    }

    private void OnShopScreenOpened()
    {
        _offerNotification.Active = false;
        _standardNotification.Active = false;
    }
}
