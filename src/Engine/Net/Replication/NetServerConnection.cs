using LiteNetLib;

namespace MonsterFive.Engine;

/// <summary>A client, as the battle server sees it.</summary>
public sealed class NetServerConnection
{
    private readonly NetPeer _peer;
    private double _second;
    private int _messagesInSecond;

    internal NetServerConnection(NetPeer peer) => _peer = peer;

    public bool IsOpen { get; internal set; } = true;

    public string Address => _peer.Address.ToString();

    /// <summary>Whatever the server wants to know about this client.</summary>
    public object? Tag { get; set; }

    public void Send(ushort type, Action<PacketWriter> write) =>
        NetServer.Send(this, type, write, static (writer, write) => write(writer));

    /// <summary>Messages sent just before may not arrive.</summary>
    public void Close() => _peer.Disconnect();

    internal void Send(ReadOnlySpan<byte> message)
    {
        if (IsOpen)
            _peer.Send(message, DeliveryMethod.ReliableOrdered);
    }

    /// <summary>Counts a message. False when they come too fast.</summary>
    internal bool Count()
    {
        if (Clock.RealTime - _second >= 1)
        {
            _second = Clock.RealTime;
            _messagesInSecond = 0;
        }
        return ++_messagesInSecond <= NetServer.MaxMessagesPerSecond;
    }
}
