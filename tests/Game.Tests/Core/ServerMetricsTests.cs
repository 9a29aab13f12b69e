namespace MonsterFive.Game.Tests;

public class ServerMetricsTests : GameTest
{
    [Fact]
    public void CountersAreWrittenAtTheirInterval()
    {
        GameConfig.SERVER_METRICS_LOG_INTERVAL = 10;
        ServerMetricsCollector.Increment("rooms");
        ServerMetricsCollector.Set("rooms", 5);
        ServerMetricsCollector.Decrement("rooms");
        Step(seconds: 3600);

        ServerMetricsCollector.Update();
        ServerMetricsCollector.Update();
        GameConfig.SERVER_METRICS_LOG_INTERVAL = -1;

        Assert.Equal(["Log: [rooms] Value:4, Max:5, Min:1\n"], Logged);
    }

    [Fact]
    public void AResetCounterForgetsItsRange()
    {
        var metric = new ServerMetricsCollector.Metric { Value = 5 };

        metric.Reset();
        Assert.Equal("Value:0, Max:0, Min:0", metric.ToString());
        metric.Add(-1);

        Assert.Equal("Value:-1, Max:-1, Min:-1", metric.ToString());
    }
}
