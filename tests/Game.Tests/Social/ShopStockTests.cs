/*
 * Checks the shop's stock and sales directly on a player record, without a server. Each test loads
 * the game tables, opens an in-memory store and creates a player past the tutorial;
 * ShopStock.Describe then builds the shop and ShopSales.Sell buys from it. Some tests remove rows
 * from the shared ShopDefs or step the clock, so the tables must be loaded before they are
 * changed.
 */
using MonsterFive.Engine;
using MonsterFive.LocalServers;

namespace MonsterFive.Game.Tests;

public sealed class ShopStockTests : GameTest
{
    [Fact]
    public void AShopWithoutAStarterOfferSellsTheRest()
    {
        GameTables.Load();
        GameTables.ShopDefs.RemoveAll(row => row.section == "offer_start_name");
        using var store = new Store(":memory:");
        store.Run(transaction =>
        {
            var player = NewPlayers.Create(transaction, NewPlayers.TutorialDone);
            var shop = ShopStock.Describe(player);
            Assert.Equal(["shop_supplies", "shop_resources"], shop.Children.Select(tab => tab.Name));
            Assert.False(shop.newOfferAdded);
            Assert.Null(ShopSales.Sell(player, """{"UID":"offer_start"}"""));
            Assert.NotNull(ShopSales.Sell(player, """{"Fixed_ItemID":"Chest_40"}"""));
        });
    }

    [Fact]
    public void TheStarterOfferHasOnlyWhatTheShopSells()
    {
        GameTables.Load();
        // The offer's own rows stay, so the offer still lists Chest_41 and must leave it out
        // because the shop no longer sells it. That lowers its price from 60 to 50.
        StopSelling("Chest_41");
        using var store = new Store(":memory:");
        store.Run(transaction =>
        {
            var player = NewPlayers.Create(transaction, NewPlayers.TutorialDone);
            var offer = ShopStock.Describe(player).Children.SelectMany(tab => tab.Children).OfType<Offer>().Single();
            Assert.Equal((50, 60, "Bundle_22"), ((int)offer.Price, (int)offer.StandardPrice, offer.Items.Single().ItemId));

            var bought = ShopSales.Sell(player, """{"UID":"offer_start"}""")!;

            Assert.Equal((50, "Bundle_22"), (bought.currencySpent!["GS"], bought.grantedItems!.Single().ItemId));
            // With its last item gone, the offer is not found at all, rather than being sold
            // empty.
            StopSelling("Bundle_22");
            Assert.Null(ShopStock.FindOffer("offer_start"));
        });

        static void StopSelling(string item) =>
            GameTables.ShopDefs.RemoveAll(row => row.itemId == item && row.section != "offer_start_name");
    }

    [Fact]
    public void ADaysCandyIsNewsOnlyToAPlayerWhoseMonstersCanUseIt()
    {
        GameTables.Load();
        using var store = new Store(":memory:");
        store.Run(transaction =>
        {
            var player = NewPlayers.Create(transaction, NewPlayers.TutorialDone);
            Assert.True(IsNewsTomorrow(player));

            // With 100,000 candy each, none of the monsters has a use for more, so the next day
            // brings no news.
            player.AddCandy(player.ReadUserData().MonsterPool.ToDictionary(monster => monster.monsterUID, _ => 100_000));

            Assert.False(IsNewsTomorrow(player));
        });

        static bool IsNewsTomorrow(PlayerRecord player)
        {
            // The first description records today's fetch; without it the one after the step would
            // be a first visit, which announces no rotation.
            ShopStock.Describe(player);
            ((SteppedTime)Clock.Provider).Advance(TimeSpan.FromDays(1).TotalSeconds);
            return ShopStock.Describe(player).newDailyRotation;
        }
    }

    /// <summary>Otherwise the game fetches the same candy again and again until midnight.</summary>
    [Fact]
    public void TheNextDaysCandyIsThereWhenTodaysExpiresEvenInAGameWhoseClockIsAhead()
    {
        GameTables.Load();
        using var store = new Store(":memory:");
        var player = store.Run(transaction => NewPlayers.Create(transaction, NewPlayers.TutorialDone).Id);
        var end = GetEndOfCandy();

        // The clock stops half a second earlier than Lead before the end, and the shop must
        // already describe the following day.
        var expiry = end - ShopEndings.Lead - TimeSpan.FromSeconds(0.5);
        ((SteppedTime)Clock.Provider).Advance((expiry - Clock.UtcNow).TotalSeconds);

        Assert.Equal(end.AddDays(1), GetEndOfCandy());

        // Each call opens a new transaction and record, so only stored data carries over. The
        // latest end among the sections is taken as the candy's.
        DateTime GetEndOfCandy() => store.Run(transaction => ShopStock.Describe(new(transaction, player)))
            .Children.SelectMany(tab => tab.Children).OfType<Container>().Max(section => section.EndDate);
    }
}
