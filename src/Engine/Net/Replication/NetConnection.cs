namespace MonsterFive.Engine;

/// <summary>A client's connection to the battle server.</summary>
public sealed class NetConnection
{
    /// <summary>Whether the server may spawn objects here. Nothing sets it by itself.</summary>
    public bool IsReady { get; set; }

    public bool IsConnected { get; internal set; }

    public NetworkError LastError { get; internal set; }

    /// <summary>The players of this client, most often one.</summary>
    public List<NetworkComponent> LocalPlayers { get; } = [];

    /// <summary>In milliseconds; 0 without a connection.</summary>
    public int RoundTripTime => NetClient.Measure(this).RoundTripTime;

    /// <summary>How many of a hundred sent packets were lost on the way.</summary>
    public int LossPercent => NetClient.Measure(this).LossPercent;

    internal Pace Pace { get; } = new();

    /// <summary>Asks for the end of the connection; a later frame reports it.</summary>
    public void Disconnect() => NetClient.Disconnect(this);
}
