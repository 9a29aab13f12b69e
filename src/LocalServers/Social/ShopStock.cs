using MonsterFive.Engine;

namespace MonsterFive.LocalServers;

/// <summary>What the shop sells, and at which prices.</summary>
internal static class ShopStock
{
    /// <summary>The type of an item that gives candy to the monster that <see cref="RaceKey"/> names.</summary>
    public const string ExperienceType = "EXP";
    public const string RaceKey = "monsterRaceId";

    /// <summary>When the player's game first fetched the shop on the last day on which it did.</summary>
    internal const string LastFetchKey = "LastShopFetch";

    /// <summary>Before a bundle's id: when the player last bought it. Each day's candy is sold once.</summary>
    internal const string LastCandyKey = "LastCandy_";

    private static readonly Offer StarterOffer = new()
    {
        Name = "offer_start_name",
        UID = "offer_start",
        Currency = Currencies.Gems,
        Price = 60,
        StandardPrice = 90,
        OneTimePurchaseLabel = true,
        Items = [Describe<OfferItem>("BOX", "Chest_41"), Describe<OfferItem>("BUNDLE", "Bundle_22")],
    };

    private static readonly Item[] Chests =
    [
        ForSale<SmallItem>("BOX_FIXED", "Chest_40", 400, Currencies.Gold),
        ForSale<SmallItem>("BOX_FIXED", "Chest_41", 30, Currencies.Gems),
        ForSale<SmallItem>("BOX_FIXED", "Chest_42", 80, Currencies.Gems),
    ];

    private static readonly Item[] Bundles =
    [
        ForSale<BigItem>("BUNDLE_FIXED", "Bundle_20", 15, Currencies.Gems),
        ForSale<BigItem>("BUNDLE_FIXED", "Bundle_21", 80, Currencies.Gems),
        ForSale<BigItem>("BUNDLE_FIXED", "Bundle_22", 60, Currencies.Gems),
        ForSale<BigItem>("BUNDLE_FIXED", "Bundle_23", 1500, Currencies.Gold),
    ];

    private static readonly (string ItemId, int Gold)[] ExperienceBundles = [("Bundle_14", 250), ("Bundle_15", 550), ("Bundle_16", 1300)];

    /// <summary>The offer as this player sees it today. The starter offer and each day's candy are announced as new once.</summary>
    public static Shop Describe(PlayerRecord player)
    {
        var hasOffer = !player.HasClaimed(StarterOffer.UID!);
        var lastFetch = player.GetDate(LastFetchKey);
        var shop = new Shop { newOfferAdded = hasOffer && lastFetch == null, newDailyRotation = lastFetch < Clock.UtcNow.Date };
        // Once a day: reading the shop must not wait for the disk.
        if (lastFetch?.Date != Clock.UtcNow.Date)
            player.SetDate(LastFetchKey, Clock.UtcNow);
        if (hasOffer)
            shop.Children.Add(new() { Name = "OffersTabLabel", Children = [StarterOffer] });

        // The game lets a section expire a second early, and its clock may be a little ahead: it must not find today's candy again.
        var endOfCandy = Clock.UtcNow.Date.AddDays(1).AddSeconds(2);
        var experience = GetTodaysExperience(player);
        shop.Children.Add(new()
        {
            Name = "shop_supplies",
            Children =
            [
                new Container { Name = "shop_chests", Rows = 1, Children = [.. Chests] },
                new Container { Name = "shop_exp", Rows = 1, EndDate = endOfCandy, Children = [.. experience] },
                new Container { Name = "shop_skins", Rows = 1, Children = [.. GetSkins(player)] },
            ],
        });
        shop.Children.Add(new()
        {
            Name = "shop_resources",
            Children = [new Container { Name = "shop_bundles", Rows = 1, Children = [.. Bundles] }],
        });
        return shop;
    }

    public static Offer? FindOffer(string uid) => uid == StarterOffer.UID ? StarterOffer : null;

    public static Item? FindFixedItem(string itemId) => Chests.Concat(Bundles).FirstOrDefault(item => item.ItemId == itemId);

    /// <summary>
    /// Finds candy for any monster that can use it, not only today's: a hatched egg or a finished monster changes the
    /// day's choice, and the card that the game still shows must not fail for that.
    /// </summary>
    public static Item? FindItem(PlayerRecord player, string uid)
    {
        var experience =
            from monster in GetCandyReceivers(player.ReadUserData())
            where CanUseCandy(monster)
            from bundle in ExperienceBundles
            select DescribeExperience(player, bundle.ItemId, bundle.Gold, monster);
        return GetSkins(player).Concat(experience).FirstOrDefault(item => item.UID == uid);
    }

    public static void NoteCandySale(PlayerRecord player, Item item) => player.SetDate(LastCandyKey + item.ItemId, Clock.UtcNow);

    /// <summary>Each day the bundles move on through the monsters that can still use candy.</summary>
    private static IEnumerable<Item> GetTodaysExperience(PlayerRecord player)
    {
        var monsters = GetCandyReceivers(player.ReadUserData());
        if (monsters.Any(CanUseCandy))
            monsters = monsters.FindAll(CanUseCandy);
        if (monsters.Count == 0)
            return [];
        var day = DateOnly.FromDateTime(Clock.UtcNow).DayNumber;
        return ExperienceBundles.Select((bundle, index) =>
            DescribeExperience(player, bundle.ItemId, bundle.Gold, monsters[(day + index) % monsters.Count]));
    }

    /// <summary>A purchase names a race, so of each family only one monster can be fed.</summary>
    private static List<MonsterData> GetCandyReceivers(UserData user) =>
        user.MonsterPool.FindAll(monster => user.FindMonsterOfFamily(monster.monsterRaceID) == monster);

    private static bool CanUseCandy(MonsterData monster) => !GameDataUtils.MonsterHasExperienceToMaxLevel(monster);

    private static Item DescribeExperience(PlayerRecord player, string itemId, int gold, MonsterData monster)
    {
        var item = ForSale<SmallItem>(ExperienceType, itemId, gold, Currencies.Gold);
        item.UID = $"{itemId}_{monster.monsterUID}";
        item.CustomData = new() { [RaceKey] = monster.monsterRaceID };
        item.Bought = player.GetDate(LastCandyKey + itemId)?.Date == Clock.UtcNow.Date;
        return item;
    }

    /// <summary>The skin costs what it costs in the skin editor.</summary>
    private static Item[] GetSkins(PlayerRecord player)
    {
        const string itemId = "MonsterSkin_frost";
        var price = Catalogue.Find(itemId)!.VirtualCurrencyPrices![Currencies.Gems];
        var skin = ForSale<BigItem>(UserData.MonsterSkinClass, itemId, (int)price, Currencies.Gems);
        skin.Bought = player.Owns(itemId);
        return [skin];
    }

    private static T ForSale<T>(string type, string itemId, int price, string currency) where T : Item, new()
    {
        var item = Describe<T>(type, itemId);
        item.Currency = currency;
        item.Price = price;
        item.StandardPrice = price;
        return item;
    }

    private static T Describe<T>(string type, string itemId) where T : Item, new() => new()
    {
        Name = Catalogue.Find(itemId)!.DisplayName,
        UID = itemId,
        ItemId = itemId,
        ItemType = type,
    };
}
