using System.Globalization;
using MonsterFive.Engine;
using MonsterFive.LocalServers;

namespace MonsterFive.Game.Tests;

/// <summary>What the servers do at dates that they did not expect.</summary>
public sealed class ServerClockTests : GameTest
{
    private static readonly DateTimeOffset FirstDay = new(2026, 3, 2, 0, 0, 1, TimeSpan.Zero);

    public ServerClockTests() => GameTables.Load();

    /// <summary>A machine with two systems often starts an hour off, and an empty battery sets the clock back by years.</summary>
    /// <param name="days">On which the servers start, from the first second of a season. It lasts 28.</param>
    [Theory]
    [InlineData("28", 1)]
    [InlineData("140 168", 2)]
    [InlineData("28 27.96 28.1", 1)]
    [InlineData("31 0.1 28.1", 1)]
    [InlineData("-9000 0.1 28.1", 1)]
    [InlineData("28 -9000 28.1", 1)]
    [InlineData("700 0.1 56 84 700", 3)]
    [InlineData("56.1 1 28.1 56.2 84.1", 3)]
    [InlineData("56 84 28 56 84 112", 4)]
    [InlineData("28 27.96 56", 2)]
    public void AWrongClockEndsEachSeasonOnce(string days, int expectedEnds)
    {
        using var store = new Store(":memory:");
        Clock.Provider = new SteppedTime(FirstDay);
        var player = store.Run(transaction =>
        {
            Seasons.EndIfOver(transaction);
            var record = NewPlayers.Create(transaction, NewPlayers.TutorialDone);
            record.SetFame(900);
            return record.Id;
        });
        var formerChests = CountChests();

        foreach (var day in days.Split(' '))
        {
            Clock.Provider = new SteppedTime(FirstDay.AddDays(double.Parse(day, CultureInfo.InvariantCulture)));
            store.Run(Seasons.EndIfOver);
        }

        Assert.Equal(expectedEnds, CountChests() - formerChests);
        Assert.Equal(expectedEnds, store.Run(Seasons.GetHallOfFame).Count);

        int CountChests() => store.Run(transaction =>
            new PlayerRecord(transaction, player).GetItems().Count(item => item.ItemId!.StartsWith(ItemIds.ChestPrefix)));
    }

    /// <summary>Clients keep the tables that they have unless a new store gives them a higher version.</summary>
    [Fact]
    public void TablesOfALaterStoreAreNewerFarBeyond2038()
    {
        var manifests = new[] { 0, 15, 100 }.Select(years =>
        {
            Clock.Provider = new SteppedTime(FirstDay.AddYears(years));
            using var store = new Store(":memory:");
            var titleData = store.Run(transaction => new TitleData(transaction, 0, new()));
            return Json.Read<List<ManifestEntry>>(store.Run(transaction => titleData.Get(transaction, null))["Manifest"])!;
        }).ToArray();

        Assert.Equal(manifests[1].Count, DataUtils.DiffManifests(manifests[0], manifests[1]).Count);
        Assert.Equal(manifests[2].Count, DataUtils.DiffManifests(manifests[1], manifests[2]).Count);
    }
}
