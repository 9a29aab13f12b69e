using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

public class ConnectionStatsTests : GameTest
{
    [Fact]
    public void EmptyPlacesTakePart()
    {
        var stats = new StatsBuffer(4);
        stats.Update(10);
        stats.Update(20);

        Assert.Equal((0, 20, 20, 7.5f, 7.5f), (stats.Minimum, stats.Maximum, stats.Current, stats.Average, stats.Jitter));
    }

    [Theory]
    [InlineData(0.4, true, false)]
    [InlineData(0.6, true, true)]
    [InlineData(0.6, false, false)]
    public void OnlyALiveConnectionIsSampledAndOnlyAtTheInterval(double seconds, bool isConnected, bool isSampled)
    {
        const int Marker = -1;
        var collector = new ConnectionStatsCollector(new() { IsConnected = true });
        StatsBuffer[] buffers = [collector.PingStats, collector.OutPacketNetLossStats];
        collector.Update();
        Array.ForEach(buffers, buffer => buffer.Update(Marker));

        collector.SetConnection(new NetConnection { IsConnected = isConnected });
        Step(10, seconds / 10);
        collector.Update();

        Assert.All(buffers, buffer => Assert.Equal(isSampled, buffer.Current != Marker));
    }
}
