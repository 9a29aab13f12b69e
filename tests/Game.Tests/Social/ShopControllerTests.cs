/*
 * Buys through ShopController without the shop page and checks that the client's own bookkeeping
 * matches the server's. FetchShop obtains the offer tree, Flatten and GetPurchaseKey turn it into
 * purchase keys, and DescribePossessions condenses the player's goods into a string that can be
 * compared before and after. Other tests feed results straight to ApplyPurchaseResult to reach
 * cases the server does not send.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;
using SocialServer.Common;

namespace MonsterFive.Game.Tests;

public sealed class ShopControllerTests : ClientTest
{
    private static ShopController Controller => Scenes.Find<ShopController>()!;

    [Fact]
    public void EverythingOnOfferCanBeBoughtAndTheGameAgreesWithTheServer()
    {
        // The account is filled before Launch, so the client loads these balances at its start.
        Account.Change(player =>
        {
            player.Earn(Currencies.Gold, 10_000);
            player.Earn(Currencies.Gems, 1_000);
        });
        Launch();
        var chests = new List<string>();
        Controller.PurchaseAppliedEvent.Add((granted, _) => chests.AddRange(granted));
        var nodes = FetchShop().Children.SelectMany(Flatten).ToList();
        // An untranslated name would come back with its key inside, so the key must not occur in
        // the text.
        Assert.All(nodes, node => Assert.DoesNotContain(node.Name!, LocalizationManager.GetLocalizedValue(node.Name!)));

        var purchases = nodes.Select(GetPurchaseKey).OfType<Dictionary<string, string>>().ToList();
        Assert.Equal(12, purchases.Count);
        Assert.All(purchases, key => Assert.True(RunUntilResult(Controller.BuyItemAsync(key, null)).Success));
        Assert.Equal(4, chests.Count);
        // The game opens them one after the other.
        chests.ForEach(_ => Driver.CollectChest());
        Assert.DoesNotContain(User.Chests, chest => ChestData.IsFromShop(chest.Type));

        // Taken from the client's own bookkeeping. After the restart the same description comes
        // from freshly loaded data, so a difference means a purchase was applied wrongly.
        var mirrored = DescribePossessions();
        Restart();
        Assert.Equal(DescribePossessions(), mirrored);
        Assert.Empty(Errors);
    }

    [Fact]
    public void CandyFindsTheThirdStageOfAFamily()
    {
        Launch();
        var monster = User.MonsterPool.Find(monster => monster.monsterRaceID == "1")!;
        // The monster is moved to race "3" while the candy is addressed to race "1". All 25 must
        // still reach it, as both belong to one family.
        monster.monsterRaceID = "3";
        var before = monster.totalCandy;
        Controller.ApplyPurchaseResult(new() { experienceGained = new() { ["1"] = 25 } });
        Assert.Equal(before + 25, monster.totalCandy);
    }

    [Fact]
    public void WhatCannotBeAppliedIsSkipped()
    {
        Launch();
        var gold = User.Gold;
        var monsters = User.MonsterPool.Count;
        Controller.ApplyPurchaseResult(Json.Read<PurchaseResultData>("""
            {"grantedItems":[null,{},{"ItemId":"Chest_999"},{"ItemId":"Egg_4"},{"ItemId":"monster_12","ItemInstanceId":"new"}],
             "experienceGained":{"999":5},"currencySpent":{"GC":100,"RS":1}}
            """)!);
        // Only monster_12 is usable, hence one more monster, and the 100 gold and one stone are
        // still deducted. The four bad items and the experience for "999" make the five errors.
        Assert.Equal((gold - 100, monsters + 1, 3), (User.Gold, User.MonsterPool.Count, User.RainbowStones));
        Assert.Equal(5, Errors.Count());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AFailedPurchaseShowsAToastAndChangesNothing(bool isSessionLost)
    {
        Launch();
        var toasts = new List<string>();
        Controller.ToastEvent.Add(toasts.Add);
        var before = DescribePossessions();
        if (isSessionLost)
            FriendsManager.Instance.Disconnect();

        Assert.False(RunUntilResult(Controller.BuyItemAsync(new() { [PurchaseKeys.FixedItemId] = "Chest_42" }, null)).Success);
        Assert.Equal(["That purchase didn't go through."], toasts);
        // The log line may come later than the result, so it is waited for.
        RunUntil(() => Errors.Any(line => line.Contains("PurchaseShopItem failed")));
        Assert.Equal(before, DescribePossessions());
    }

    private static IEnumerable<Element> Flatten(Element node) => node.Children.SelectMany(Flatten).Prepend(node);

    /// <summary>
    /// The "_FIXED" arm must precede the plain Item arm, which would match those items too. Other
    /// elements yield null, which OfType drops in the caller.
    /// </summary>
    private static Dictionary<string, string>? GetPurchaseKey(Element node) => node switch
    {
        Item item when item.ItemType!.Contains("_FIXED") => new() { [PurchaseKeys.FixedItemId] = item.ItemId! },
        Item item => new() { [PurchaseKeys.Uid] = item.UID! },
        Offer offer => new() { [PurchaseKeys.Uid] = offer.UID! },
        _ => null,
    };

    /// <summary>
    /// Lists are written in their order, so a changed order counts as a difference.
    /// </summary>
    private static string DescribePossessions() => Json.Write(new
    {
        User.Gold,
        User.Gems,
        User.RainbowStones,
        Chests = User.Chests.Where(chest => chest.Type == ChestData.ChestType.Shop).Select(chest => chest.ItemInstanceId),
        Skins = User.MonsterSkins.Select(skin => skin.Id),
        Candy = User.MonsterPool.Select(monster => monster.totalCandy),
    });

    private Shop FetchShop()
    {
        Shop? shop = null;
        Controller.ShopReceivedEvent.Add(received => shop = received);
        // Raising the expiry event makes the controller request the shop, so the handler has to be
        // attached first.
        ShopEvents.ElementExpiredEvent.Raise();
        RunUntil(() => shop != null);
        return shop!;
    }
}
