/*
 * Tests the rules that the back end's plain records carry themselves: the tutorial's limits,
 * copying a profile, the list of statistics, free items and fame intervals. They need neither a
 * scene nor a service, so the class has no base and each test builds its own record.
 */
namespace MonsterFive.Game.Tests;

public class BackEndRecordTests
{
    /// <summary>
    /// Exactly 100 means finished; 101 counts as inside the tutorial again, just like 0.
    /// </summary>
    [Theory]
    [InlineData(-1, false)]
    [InlineData(0, true)]
    [InlineData(100, false)]
    [InlineData(101, true)]
    public void OnlyNegativeAndFinishedProgressAreOutsideTheTutorial(int progress, bool isInTutorial) =>
        Assert.Equal(isInTutorial, new OnlinePlayerInfo { TutorialProgress = progress }.IsInTutorial);

    [Fact]
    public void ACopiedProfileHasEveryField()
    {
        var fields = typeof(OnlinePlayerInfo).GetFields();
        var profile = new OnlinePlayerInfo();
        // Reflection brings in fields that are added later, so one forgotten in the copy
        // constructor fails here. The + 1 keeps the first field from getting 0, which a missing
        // copy would have as well. BattleLog keeps the value from the constructor but is still
        // compared.
        foreach (var (index, field) in fields.Index().Where(each => each.Item.Name != nameof(profile.BattleLog)))
            field.SetValue(profile, Convert.ChangeType(index + 1, field.FieldType));

        var copy = new OnlinePlayerInfo(profile);

        Assert.All(fields, field => Assert.Equal(field.GetValue(profile), field.GetValue(copy)));
    }

    [Fact]
    public void FameCountsAsHiddenFameToo()
    {
        var profile = new OnlinePlayerInfo { Wins = 1, Loses = 2, Fame = 1200, CompMatchesWonToday = 3, ArenaLevel = 4 };

        // Five fields give six rows, and their order counts.
        Assert.Equal(["Wins 1", "Loses 2", "Fame 1200", "Fame_Hidden 1200", "CompWonToday 3", "ArenaLevel 4"],
            profile.GetStatisticsDataArray().Select(statistic => $"{statistic.Name} {statistic.Value}"));
    }

    /// <summary>
    /// A missing price table and a price of 0 both mean free. So does a price in RS, since just GC
    /// and GS are looked at.
    /// </summary>
    [Theory]
    [InlineData(null, 0, true)]
    [InlineData("GC", 0, true)]
    [InlineData("GC", 5, false)]
    [InlineData("GS", 5, false)]
    [InlineData("RS", 5, true)]
    public void AnItemIsFreeUnlessItCostsGoldOrGems(string? currency, uint price, bool isFree) =>
        Assert.Equal(isFree, new ItemDefinition
        {
            VirtualCurrencyPrices = currency == null ? null : new() { [currency] = price },
        }.IsFree());

    /// <summary>
    /// -1 lies between the ends -5 and 40 and is still refused. The upper end itself, 40, belongs
    /// to the interval.
    /// </summary>
    [Theory]
    [InlineData(-1, false)]
    [InlineData(0, true)]
    [InlineData(40, true)]
    [InlineData(41, false)]
    public void AFameIntervalHoldsItsEndsAndNothingBelowZero(int fame, bool isInside) =>
        Assert.Equal(isInside, new FameInterval(-5, 20, 40).Contains(fame));
}
