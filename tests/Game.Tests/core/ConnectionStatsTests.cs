/*
 * Checks the statistics buffer by hand-made numbers and the collector against a live loopback
 * connection, whose static settings are put back afterwards.
 */
using System.Net;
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

        // Two of the four places are still 0, so the average is (10 + 20 + 0 + 0) / 4 = 7.5. The
        // jitter equals the mean distance from it: (2.5 + 12.5 + 7.5 + 7.5) / 4 = 7.5.
        Assert.Equal((0, 20, 20, 7.5f, 7.5f), (stats.Minimum, stats.Maximum, stats.Current, stats.Average, stats.Jitter));
    }

    [Fact]
    public void RealConnectionIsMeasured()
    {
        NetServer.Start(IPAddress.Loopback, 0);
        try
        {
            (NetClient.Port, NetClient.PingInterval) = (NetServer.Port, 20);
            NetClient.Start();
            var collector = new ConnectionStatsCollector(NetClient.Connection!, bufferSize: 1);
            StepUntil(() =>
            {
                NetServer.Poll();
                collector.Update();
                return collector.PingStats.Current > 0;
            });
            Assert.Equal(0, collector.OutPacketNetLossStats.Current);
        }
        finally
        {
            NetClient.Stop();
            NetServer.Stop();
            (NetClient.Port, NetClient.PingInterval) = (7777, 350);
        }
    }
}
