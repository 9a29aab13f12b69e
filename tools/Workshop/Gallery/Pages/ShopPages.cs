/*
 * Shows the shop with made-up offers, chests, candy and skins. Build opens the menu on the shop's
 * tab and starts Fill, which sets the catalog, hands a shop to the screen, waits for it and only
 * then runs the page's own step, such as a scroll or a popup. The Create methods put together
 * whole shops as divisions that hold offers or sections, and the small helpers at the end make
 * single items. Item ids must match the catalog that Fill sets or the game's own data.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>The shop and its popups.</summary>
internal static class ShopPages
{
    [Entry("Shop", "Screen", Seconds = 1.5f)]
    public static SceneObject Screen() => Build(_ => { });

    /// <summary>
    /// The jump to the resources runs after the screen has been filled, since before that there is
    /// no division to go to.
    /// </summary>
    [Entry("Shop", "Resources", Seconds = 3)]
    public static SceneObject Resources() => Build(shop => shop.GoToResourcesMainDivision());

    /// <summary>Offers of all sizes, also in a section, and more divisions than there is room for tabs.</summary>
    [Entry("Shop", "Offers", Seconds = 2)]
    public static SceneObject Offers() => Build(_ => { }, CreateOffers());

    /// <summary>
    /// Index 4 counts from zero in CreateOffers: the offers are 0, the three plain divisions 1 to
    /// 3, and the division with the section is 4. Adding a division before it shifts this number.
    /// </summary>
    [Entry("Shop", "Offers in a section", Seconds = 3)]
    public static SceneObject OffersInASection() => Build(shop => shop.GoToMainDivision(4), CreateOffers());

    /// <summary>Sections of one card each, with the time until they end.</summary>
    [Entry("Shop", "Small sections", Seconds = 1.5f)]
    public static SceneObject SmallSections() => Build(_ => { }, CreateSmallSections());

    /// <summary>
    /// Takes only the items of an offer with seven of them, to show a popup with many cards. The
    /// price of 60 is passed separately.
    /// </summary>
    [Entry("Shop", "Confirmation of an offer", Seconds = 1.5f)]
    public static SceneObject ConfirmationOfAnOffer() =>
        Build(_ => SampleMenu.Find<UIShopConfirmationPopup>().Initialize(
            [], Currencies.Gems, 60, [.. CreateOffer(7).Items], null, null));

    /// <summary>
    /// Never calls Fill, so the screen stays in the state it has before a shop arrives.
    /// </summary>
    [Entry("Shop", "Loading")]
    public static SceneObject Loading() => SampleMenu.Build(UIClientOffline.ShopTab);

    [Entry("Shop", "Confirmation", Seconds = 1.5f)]
    public static SceneObject Confirmation() =>
        Build(_ => SampleMenu.Find<UIShopConfirmationPopup>().Initialize(
            [], Currencies.Gems, 60, [Candy(14, 250), Sell<SmallItem>("BOX", "Chest_41")], null, null));

    /// <summary>
    /// The item has no price of its own here, as the popup is given the 120 gems directly.
    /// </summary>
    [Entry("Shop", "Confirmation of a skin", Seconds = 1.5f)]
    public static SceneObject ConfirmationOfASkin() =>
        Build(_ => SampleMenu.Find<UIShopConfirmationPopup>().Initialize(
            [], Currencies.Gems, 120, [Sell<BigItem>("MonsterSkin", "MonsterSkin_frost")], null, null));

    [Entry("Shop", "Chest contents", Seconds = 1.5f)]
    public static SceneObject ChestContents() =>
        Build(_ => SampleMenu.Find<UIShopInformationPopup>().Initialize(Sell<SmallItem>("BOX", "Chest_42")));

    /// <summary>
    /// Does not wait for Fill, which goes on after the page has been returned. Without a shop, Fill
    /// makes the default one.
    /// </summary>
    private static SceneObject Build(Action<UIShopScreen_new> then, Shop? shop = null) =>
        SampleMenu.Build(UIClientOffline.ShopTab, _ => Fill(then, shop).Forget());

    private static async Task Fill(Action<UIShopScreen_new> then, Shop? shop)
    {
        // Set before the screen is initialized, because the items name their bundles only by id
        // and the contents come from here. The ids 20 to 23 are used again in CreateShop and
        // CreateOffer.
        GameDataManager.Instance.Catalog =
        [
            Bundle(20, Currencies.Gold, 1000),
            Bundle(21, Currencies.Gold, 6000),
            Bundle(22, Currencies.RainbowStones, 10),
            Bundle(23, Currencies.Gems, 20),
        ];
        var screen = SampleMenu.Find<UIShopScreen_new>();
        // The default shop is made here and not in Build, because Candy reads the signed-in
        // player's monsters.
        await screen.Initialize(shop ?? CreateShop());
        // The page may have been closed during the wait, and the steps must not touch a destroyed
        // screen.
        if (!screen.IsDestroyed)
            then(screen);
    }

    /// <summary>
    /// The default shop has three divisions: one offer, the supplies in three sections, and the
    /// bundles. Between them they cover a price cut, time limits, an item already bought and each
    /// size of card.
    /// </summary>
    private static Shop CreateShop()
    {
        // The only place in this shop where the price, 60, is below the standard price, 90. The
        // end is counted from the present, so the page shows about 52 hours left whenever it is
        // opened.
        var offer = new Offer
        {
            Name = "offer_start_name", Currency = Currencies.Gems, Price = 60, StandardPrice = 90, EndDate = Clock.UtcNow.AddHours(52),
            Items = [Sell<OfferItem>("BOX", "Chest_41"), Sell<OfferItem>("BUNDLE", "Bundle_22")],
        };
        // Sits between two candies that can still be bought, so that both looks can be compared
        // side by side.
        var claimed = Candy(15, 550);
        claimed.Bought = true;
        Container[] supplies =
        [
            new() { Name = "shop_chests", Children = [Chest(40, 20), Chest(41, 30), Chest(42, 800)] },
            new() { Name = "shop_exp", EndDate = Clock.UtcNow.AddHours(8.2), Children = [Candy(14, 250), claimed, Candy(16, 1300)] },
            new() { Name = "shop_skins", Children = [Sell<BigItem>("MonsterSkin", "MonsterSkin_frost", 120)] },
        ];
        // Range(20, 4) gives 20, 21, 22 and 23, the four bundles of the catalog in Fill.
        var bundles = new Container
        {
            Name = "shop_bundles",
            Children = [.. Enumerable.Range(20, 4).Select(id => Sell<BigItem>("BUNDLE_FIXED", $"Bundle_{id}", 60))],
        };
        return new()
        {
            Children =
            [
                new() { Name = "OffersTabLabel", Children = [offer] },
                new() { Name = "shop_supplies", Children = [.. supplies] },
                new() { Name = "shop_resources", Children = [bundles] },
            ],
        };
    }

    private static Shop CreateOffers()
    {
        // The bought offer has two items and stands beside one with seven, so both looks share a
        // division.
        var bought = CreateOffer(2);
        bought.Bought = true;
        var section = new Container
        {
            Name = "shop_bundles", Children = [CreateOffer(1), CreateOffer(3), Chest(41, 30), Sell<BigItem>("MonsterSkin", "MonsterSkin_frost", 120)],
        };
        // Each name becomes a division with one offer of four items. With the three others this
        // makes six divisions, more than the tabs have room for.
        string[] others = ["shop_supplies", "shop_chests", "shop_exp"];
        return new()
        {
            Children =
            [
                new() { Name = "OffersTabLabel", Children = [bought, CreateOffer(7)] },
                .. others.Select(name => new Element { Name = name, Children = [CreateOffer(4)] }),
                new() { Name = "shop_skins", Children = [section] },
                new() { Name = "shop_resources", Children = [CreateOffer(5)] },
            ],
        };
    }

    private static Shop CreateSmallSections()
    {
        Container[] sections =
        [
            new() { Name = "shop_chests", Children = [Chest(40, 20)] },
            new() { Name = "shop_exp", Children = [Candy(14, 250)] },
            new() { Name = "shop_bundles", Children = [Sell<SmallItem>("BUNDLE_FIXED", "Bundle_20", 60)] },
            new() { Name = "shop_skins", Children = [Sell<BigItem>("MonsterSkin", "MonsterSkin_frost", 120)] },
        ];
        // All four sections get the same end in one place, as the time left is what this page is
        // about.
        foreach (var section in sections)
            section.EndDate = Clock.UtcNow.AddHours(52);
        return new() { Children = [new() { Name = "shop_supplies", Children = [.. sections] }] };
    }

    /// <summary>
    /// Takes the first items of a fixed list of eight, so a larger offer holds all that a smaller
    /// one does. A count of 2 gives Chest_41 and Bundle_22; a count above 8 would still give eight.
    /// The price stays at 60 whatever the count.
    /// </summary>
    private static Offer CreateOffer(int count)
    {
        OfferItem[] items =
        [
            Sell<OfferItem>("BOX", "Chest_41"), Sell<OfferItem>("BUNDLE", "Bundle_22"), Sell<OfferItem>("BOX", "Chest_42"),
            Sell<OfferItem>("MonsterSkin", "MonsterSkin_frost"), Sell<OfferItem>("BUNDLE", "Bundle_21"),
            Sell<OfferItem>("BOX", "Chest_40"), Sell<OfferItem>("BUNDLE", "Bundle_23"), Sell<OfferItem>("BUNDLE", "Bundle_20"),
        ];
        return new() { Name = "offer_start_name", Currency = Currencies.Gems, Price = 60, StandardPrice = 90, Items = [.. items.Take(count)] };
    }

    /// <summary>
    /// Makes a catalog entry with one currency inside. Its id has the form that the shop's items
    /// use, so Bundle_20 in an offer leads to the 1000 gold given here.
    /// </summary>
    private static ItemDefinition Bundle(int id, string currency, uint amount) => new()
    {
        ItemId = $"Bundle_{id}",
        ItemClass = UserData.BundleClass,
        DisplayName = "shop_bundles",
        Bundle = new() { BundledVirtualCurrencies = new() { [currency] = amount } },
    };

    private static SmallItem Chest(int id, int gems) => Sell<SmallItem>("BOX_FIXED", $"Chest_{id}", gems);

    /// <summary>
    /// Sell prices in gems, so the currency is switched to gold afterwards while the amount stays.
    /// The monster comes from the bundle's number modulo 4: 14 takes index 2, 15 index 3 and 16
    /// index 0, which gives three different monsters. The player's pool must therefore hold at
    /// least four.
    /// </summary>
    private static SmallItem Candy(int bundle, int gold)
    {
        var item = Sell<SmallItem>("EXP", $"Bundle_{bundle}", gold);
        item.Currency = Currencies.Gold;
        item.CustomData = new() { ["monsterRaceId"] = GameManager.Instance.UserData.MonsterPool[bundle % 4].monsterRaceID };
        return item;
    }

    /// <summary>
    /// Price and standard price are equal, so a single item shows no price cut. The default of 0 is
    /// for items inside an offer or a popup, where the whole has a price of its own.
    /// </summary>
    private static T Sell<T>(string type, string itemId, int gems = 0) where T : Item, new() =>
        new() { ItemType = type, ItemId = itemId, Currency = Currencies.Gems, Price = gems, StandardPrice = gems };
}
