/*
 * Checks through the social server's own protocol what the shop offers and sells, and how
 * purchases change the player's purse. A test logs in a new player, prepares the stored record
 * with Account.Change, sends GetShop or Purchase through the socket and compares the answers with
 * the record. Fetching the shop also changes what it announces next time, so the order of fetches
 * and purchases within a test matters.
 */
using MonsterFive.Engine;
using MonsterFive.LocalServers;
using static MonsterFive.PlayerRequestTypes;

namespace MonsterFive.Game.Tests;

public sealed class ShopServerTests(TestServers servers) : SocialServerTest(servers)
{
    private const string SmallChest = """{"Fixed_ItemID":"Chest_40"}""";

    [Fact]
    public void PurchasesAtOnceNeverSpendTheSameGold()
    {
        var player = LogIn();
        player.Account.Change(record => record.Earn("GC", 400));
        // The back end takes from the same purse meanwhile: 900 gold pay for two chests, whenever the level is paid.
        var levelUp = new Thread(() => player.Account.Run("LevelUpMonster", new { monsterItemId = player.Account.Find("Monster_1") }));
        levelUp.Start();
        // All eight requests go out before one answer is read, so purchases are still waiting
        // while the level-up takes its gold.
        for (var i = 0; i < 8; i++)
            player.Socket.SendRequest(Purchase, SmallChest);
        var bought = Enumerable.Range(0, 8).Count(_ => player.Socket.ReadResponse().success);
        // The level-up must have ended before the record is read, or its payment could still
        // change the balance.
        levelUp.Join();

        var chests = player.Account.GetRecord()["UserInventory"]!.Count(item => (string?)item["ItemId"] == "Chest_40");
        Assert.Equal((2, 2), (bought, chests));
        // Two chests out of 900 gold leave at most 100. A balance below zero would mean that the
        // same gold paid twice.
        Assert.InRange(player.Account.GetCurrency("GC"), 0, 100);
    }

    [Theory]
    [InlineData("""{"UID":"offer_start"}""", 60)]
    [InlineData("""{"UID":"MonsterSkin_frost"}""", 120)]
    public void WhatIsSoldOnceSurvivesAFailedAttempt(string request, int gems)
    {
        var player = LogIn();
        // A new player's 50 gems cover neither 60 nor 120.
        Assert.False(player.Ask(Purchase, request).success);
        player.Account.Change(record => record.Earn("GS", 950));
        Assert.True(player.Ask(Purchase, request).success);
        // At least 880 gems are left, so the earlier purchase causes this refusal, not the price.
        Assert.False(player.Ask(Purchase, request).success);
        Assert.Equal(1000 - gems, player.Account.GetCurrency("GS"));
    }

    [Theory]
    [InlineData("""{"Fixed_ItemID":"Monster_3"}""")]
    [InlineData("""{"Fixed_ItemID":"Bundle_14"}""")]
    [InlineData("""{"UID":"Chest_10"}""")]
    public void WhatIsNotOfferedIsNotSold(string request) => Assert.False(LogIn().Ask(Purchase, request).success);

    [Fact]
    public void TheOfferAndEachDaysCandyAreAnnouncedOnce()
    {
        var player = LogIn();
        Assert.Equal((true, false), FetchNews());
        Assert.Equal((false, false), FetchNews());
        // Setting the stored fetch date back by a day makes the candy news again, while the offer
        // stays announced.
        player.Account.Change(record => record.SetDate(ShopStock.LastFetchKey, DateTime.UtcNow.AddDays(-1)));
        Assert.Equal((false, true), FetchNews());
        Assert.Equal((false, false), FetchNews());

        (bool HasOffer, bool HasRotation) FetchNews()
        {
            var shop = ((ShopResponse)player.Ask(GetShop)).Shop;
            return (shop.newOfferAdded, shop.newDailyRotation);
        }
    }

    [Fact]
    public void NobodyBuysCandyForAnothersMonster()
    {
        // Each LogIn gives another player, so this UID names a monster that the buyer below does
        // not own.
        var candy = GetCandy(((ShopResponse)LogIn().Ask(GetShop)).Shop);
        Assert.False(LogIn().Ask(Purchase, Json.Write(new { candy[0].UID })).success);
    }

    [Fact]
    public void NobodyPaysForCandyThatTheMonsterCannotUse()
    {
        var player = LogIn();
        var monster = player.Account.Find("Monster_1");
        player.Account.Change(record => record.Earn("GC", 1000));
        Assert.True(player.Ask(Purchase, Json.Write(new { UID = $"Bundle_14_{monster}" })).success);

        player.Account.Change(record => record.AddCandy(new Dictionary<string, int> { [monster] = 100_000 }));

        // Another bundle is asked for, since Bundle_14 was already bought today and would be
        // refused for that alone.
        Assert.False(player.Ask(Purchase, Json.Write(new { UID = $"Bundle_15_{monster}" })).success);
    }

    [Fact]
    public void CandyThatWasBoughtTodayStaysSoldWheneverTheShopIsFetched()
    {
        var player = LogIn();
        player.Account.Change(record => record.Earn("GC", 1000));
        var candy = FetchCandy();
        Assert.True(player.Ask(Purchase, Json.Write(new { candy[0].UID })).success);

        Assert.Equal([true, false, false], FetchCandy().Select(item => item.Bought));
        Assert.False(player.Ask(Purchase, Json.Write(new { candy[0].UID })).success);

        // The date of purchase is stored per candy item, so only this key has to go back a day.
        player.Account.Change(record => record.SetDate(ShopStock.LastCandyKey + candy[0].ItemId, DateTime.UtcNow.AddDays(-1)));
        Assert.All(FetchCandy(), item => Assert.False(item.Bought));

        List<Item> FetchCandy() => GetCandy(((ShopResponse)player.Ask(GetShop)).Shop);
    }

    private static List<Item> GetCandy(Shop shop)
    {
        // The tree is shop, tabs, sections, items; the type EXP picks the candy out of the items.
        var sections = shop.Children.SelectMany(tab => tab.Children);
        return [.. sections.SelectMany(section => section.Children).OfType<Item>().Where(item => item.ItemType == "EXP")];
    }
}
