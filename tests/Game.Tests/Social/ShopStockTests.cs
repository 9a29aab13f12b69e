using MonsterFive.Engine;
using MonsterFive.LocalServers;

namespace MonsterFive.Game.Tests;

public sealed class ShopStockTests : GameTest
{
    /// <summary>Otherwise the game fetches the same candy again and again until midnight.</summary>
    [Fact]
    public void TheNextDaysCandyIsThereWhenTodaysExpiresEvenInAGameWhoseClockIsAhead()
    {
        GameTables.Load();
        using var store = new Store(":memory:");
        var player = store.Run(transaction => NewPlayers.Create(transaction, NewPlayers.TutorialDone).Id);
        var end = GetEndOfCandy();

        var expiry = end - ShopCountdown.Lead - TimeSpan.FromSeconds(0.5);
        ((SteppedTime)Clock.Provider).Advance((expiry - Clock.UtcNow).TotalSeconds);

        Assert.Equal(end.AddDays(1), GetEndOfCandy());

        DateTime GetEndOfCandy() => store.Run(transaction => ShopStock.Describe(new(transaction, player)))
            .Children.SelectMany(tab => tab.Children).OfType<Container>().Max(section => section.EndDate);
    }
}
