using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Shows on the shop's tab that there is something new, until the shop is visited.</summary>
public sealed class ShopBadges(UIShopScreen_new shopScreen) : UIComponent
{
    private UIObject _offerNotification;
    private UIObject _standardNotification;

    /// <summary>What the player has yet to visit the shop for. The server announces it once, and each menu has badges of its own.</summary>
    [Flags]
    private enum News
    {
        None = 0,
        Offer = 1,
        Goods = 2,
    }

    private static string NewsPreference => GameManager.Instance.UserData.PlayerId + "ShopNews";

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
        Listen(shopScreen.OnShopScreenOpened, OnShopScreenOpened);
        Listen(Scenes.Find<ShopController>()?.ShopReceivedEvent, OnShopRetrieved);
    }

    private void OnShopRetrieved(Shop? shop)
    {
        Log.Info("[UIClientOffline] - shop description received");
        // Who is looking at the shop sees its news.
        if (shop == null || shopScreen.Object.IsShown)
            return;
        var news = (News)Preferences.GetInt(NewsPreference);
        if (shop.newOfferAdded)
            news |= News.Offer;
        else if (shop.newItemAdded || shop.newDailyRotation)
            news |= News.Goods;
        Show(news);
    }

    private void OnShopScreenOpened() => Show(News.None);

    private void Show(News news)
    {
        Preferences.SetInt(NewsPreference, (int)news);
        _offerNotification.Active = news.HasFlag(News.Offer);
        _standardNotification.Active = news.HasFlag(News.Goods);
    }
}
