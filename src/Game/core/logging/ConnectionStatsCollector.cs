using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Samples how good a connection to the battle server is.</summary>
public class ConnectionStatsCollector(NetConnection connection, int bufferSize = 100, float updateIntervalSeconds = 0.5f)
{
    private NetConnection _connection = connection;
    private double _nextUpdate;

    /// <summary>The share of the packets to this side that were lost. The network library does not count them, so it stays 0.</summary>
    public float IncomingPacketLossRate { get; }

    /// <summary>The round-trip time in milliseconds.</summary>
    public StatsBuffer PingStats { get; } = new(bufferSize);

    /// <summary>Percent of the sent packets.</summary>
    public StatsBuffer OutPacketNetLossStats { get; } = new(bufferSize);

    /// <summary>Percent of the packets that a full queue has dropped. The library's queue has no limit, so they stay 0.</summary>
    public StatsBuffer OutPacketOverflowLossStats { get; } = new(bufferSize);

    public void SetConnection(NetConnection connection) => _connection = connection;

    /// <summary>To be called every frame.</summary>
    public void Update()
    {
        if (Clock.GameTime < _nextUpdate)
            return;
        _nextUpdate = Clock.GameTime + updateIntervalSeconds;
        if (!_connection.IsConnected)
            return;
        PingStats.Update(_connection.RoundTripTime);
        OutPacketNetLossStats.Update(_connection.LossPercent);
    }
}
