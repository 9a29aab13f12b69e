/*
 * Checks the arithmetic of the modifiable stats, the independence of their clones, and how a level
 * curve answers for levels it lacks.
 */
namespace MonsterFive.Game.Tests;

public class StatTests
{
    /// <summary>
    /// The percentage applies to the base alone: 10 + 3 + 10 * 0.5 = 18, not 19.5. 11.5 becomes 11,
    /// and totals below zero become 0.
    /// </summary>
    [Theory]
    [InlineData(10, 0, 0.15f, 11)]
    [InlineData(10, 3, 0.5f, 18)]
    [InlineData(7, -20, 0, 0)]
    [InlineData(3, 0, -1.5f, 0)]
    public void WholeStatScalesItsBaseOnlyAndRoundsDown(int value, int bonus, float percent, int total)
    {
        var stat = new ModifiableIntStat(value);
        stat.AddBonusAbsolute(bonus);
        stat.AddBonusPercent(percent);
        Assert.Equal(total, stat.GetTotalValue());
    }

    [Fact]
    public void FractionsAddUpAndAreNotRounded()
    {
        var stat = new ModifiableFloatStat(1.5f);
        stat.AddBonusAbsolute(0.25f);
        stat.AddBonusPercent(0.05f);
        stat.AddBonusPercent(0.05f);
        Assert.Equal(1.9f, stat.GetTotalValue(), 5);
        // The percentages now sum to -2.9, so 1.75 - 4.35 would be negative.
        stat.AddBonusPercent(-3);
        Assert.Equal(0, stat.GetTotalValue());
    }

    [Fact]
    public void CloneIsIndependent()
    {
        var stat = new ModifiableIntStat(4);
        stat.AddBonusAbsolute(1);
        var clone = (ModifiableIntStat)stat.Clone();
        clone.AddBonusAbsolute(5);
        Assert.Equal((5, 10), (stat.GetTotalValue(), clone.GetTotalValue()));
    }

    [Fact]
    public void CurveReadsItsLastRowForAnyOtherLevel()
    {
        // Level 1 is added last, so its 10 answers for 2 and -1, although 3 is the higher level.
        var curve = new CurveData { values = { { 3, 30 }, { 1, 10 } } };
        Assert.Equal([30f, 10f, 10f, 10f], new[] { 3, 1, 2, -1 }.Select(level => curve[level]));
        Assert.Throws<InvalidOperationException>(() => new CurveData()[1]);
    }
}
