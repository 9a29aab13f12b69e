namespace MonsterFive.Game.Tests;

public class ConnectionStatsTests
{
    [Fact]
    public void EmptyPlacesTakePart()
    {
        var stats = new StatsBuffer(4);
        stats.Update(10);
        stats.Update(20);

        Assert.Equal((0, 20, 20, 7.5f, 7.5f), (stats.Minimum, stats.Maximum, stats.Current, stats.Average, stats.Jitter));
    }
}
