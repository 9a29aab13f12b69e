using MonsterFive.Engine;

namespace MonsterFive.LocalServers;

/// <summary>What the shop sells to a player, and at which prices.</summary>
internal static class ShopStock
{
    /// <summary>The type of an item that gives candy to the monster that <see cref="RaceKey"/> names.</summary>
    public const string ExperienceType = "EXP";
    public const string RaceKey = "monsterRaceId";

    /// <summary>When the player's game first fetched the shop on the last day on which it did.</summary>
    internal const string LastFetchKey = "LastShopFetch";

    /// <summary>Before a bundle's id: when the player last bought it. Each day's candy is sold once.</summary>
    internal const string LastCandyKey = "LastCandy_";

    private const string StarterOfferName = "offer_start_name";
    private const string ChestSection = "shop_chests";
    private const string ExperienceSection = "shop_exp";
    private const string SkinSection = "shop_skins";
    private const string BundleSection = "shop_bundles";

    private static ILookup<string, ShopDef> Sections => GameTables.ShopDefs.ToLookup(row => row.section);

    private static Item[] Chests => [.. Sections[ChestSection].Select(row => ForSale<SmallItem>("BOX_FIXED", row))];

    private static Item[] Bundles => [.. Sections[BundleSection].Select(row => ForSale<BigItem>("BUNDLE_FIXED", row))];

    /// <summary>What the starter offer holds, as far as the shop still sells it.</summary>
    private static List<ShopDef> StarterParts => [.. Sections[StarterOfferName].Where(row => FindFixedItem(row.itemId) != null)];

    private static Offer? StarterOffer => StarterParts is not { Count: > 0 } parts ? null : new()
    {
        Name = StarterOfferName,
        UID = "offer_start",
        Currency = parts[0].currency,
        Price = parts.Sum(row => row.price),
        StandardPrice = parts.Sum(row => FindFixedItem(row.itemId)!.Price),
        OneTimePurchaseLabel = true,
        Items = [.. parts.Select(row => Describe<OfferItem>(Catalogue.Find(row.itemId)!.ItemClass, row.itemId))],
    };

    /// <summary>
    /// The offer as this player sees it today. The starter offer is announced as new once, and so is each day's candy if a monster can
    /// use it.
    /// </summary>
    public static Shop Describe(PlayerRecord player)
    {
        var offer = StarterOffer is { } starter && !player.HasClaimed(starter.UID!) ? starter : null;
        var lastFetch = player.GetDate(LastFetchKey);
        var monsters = GetCandyReceivers(player.ReadUserData());
        var shop = new Shop
        {
            newOfferAdded = offer != null && lastFetch == null,
            newDailyRotation = lastFetch < Clock.UtcNow.Date && monsters.Exists(CanUseCandy),
        };
        // Once a day: reading the shop must not wait for the disk.
        if (lastFetch?.Date != Clock.UtcNow.Date)
            player.SetDate(LastFetchKey, Clock.UtcNow);
        if (offer != null)
            shop.Children.Add(new() { Name = "OffersTabLabel", Children = [offer] });

        // The game lets a section expire a second early, and its clock may be a little ahead: it must not find today's candy again.
        var endOfCandy = Clock.UtcNow.Date.AddDays(1).AddSeconds(2);
        var experience = GetTodaysExperience(player, monsters);
        shop.Children.Add(new()
        {
            Name = "shop_supplies",
            Children =
            [
                new Container { Name = ChestSection, Rows = 1, Children = [.. Chests] },
                new Container { Name = ExperienceSection, Rows = 1, EndDate = endOfCandy, Children = [.. experience] },
                new Container { Name = SkinSection, Rows = 1, Children = [.. GetSkins(player)] },
            ],
        });
        shop.Children.Add(new()
        {
            Name = "shop_resources",
            Children = [new Container { Name = BundleSection, Rows = 1, Children = [.. Bundles] }],
        });
        return shop;
    }

    public static Offer? FindOffer(string uid) => StarterOffer is { } offer && offer.UID == uid ? offer : null;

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
            from row in Sections[ExperienceSection]
            select DescribeExperience(player, row, monster);
        return GetSkins(player).Concat(experience).FirstOrDefault(item => item.UID == uid);
    }

    public static void NoteCandySale(PlayerRecord player, Item item) => player.SetDate(LastCandyKey + item.ItemId, Clock.UtcNow);

    /// <summary>Each day the bundles move on through the monsters that can still use candy.</summary>
    private static IEnumerable<Item> GetTodaysExperience(PlayerRecord player, List<MonsterData> monsters)
    {
        if (monsters.Exists(CanUseCandy))
            monsters = monsters.FindAll(CanUseCandy);
        if (monsters.Count == 0)
            return [];
        var day = DateOnly.FromDateTime(Clock.UtcNow).DayNumber;
        return Sections[ExperienceSection].Select((row, index) =>
            DescribeExperience(player, row, monsters[(day + index) % monsters.Count]));
    }

    /// <summary>A purchase names a race, so of each family only one monster can be fed.</summary>
    private static List<MonsterData> GetCandyReceivers(UserData user) =>
        user.MonsterPool.FindAll(monster => user.FindMonsterOfFamily(monster.monsterRaceID) == monster);

    private static bool CanUseCandy(MonsterData monster) => !GameDataUtils.MonsterHasExperienceToMaxLevel(monster);

    private static Item DescribeExperience(PlayerRecord player, ShopDef row, MonsterData monster)
    {
        var item = ForSale<SmallItem>(ExperienceType, row);
        item.UID = $"{row.itemId}_{monster.monsterUID}";
        item.CustomData = new() { [RaceKey] = monster.monsterRaceID };
        item.Bought = player.GetDate(LastCandyKey + row.itemId)?.Date == Clock.UtcNow.Date;
        return item;
    }

    private static IEnumerable<Item> GetSkins(PlayerRecord player) => Sections[SkinSection].Select(row =>
    {
        var skin = ForSale<BigItem>(UserData.MonsterSkinClass, row);
        skin.Bought = player.Owns(row.itemId);
        return skin;
    });

    private static T ForSale<T>(string type, ShopDef row) where T : Item, new()
    {
        var item = Describe<T>(type, row.itemId);
        item.Currency = row.currency;
        item.Price = row.price;
        item.StandardPrice = row.price;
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
