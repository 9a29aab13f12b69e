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

    /// <summary>Asks for the end of the connection; a later frame reports it.</summary>
    public void Disconnect() => NetClient.Disconnect(this);
}
