using LiteNetLib;

namespace MonsterFive.Engine;

/// <summary>A client, as the battle server sees it.</summary>
public sealed class NetServerConnection
{
    private readonly Action<ReadOnlySpan<byte>> _send;
    private readonly Action _close;
    private double _second;
    private int _messagesInSecond;

    internal NetServerConnection(NetPeer peer)
        : this(peer.Address.ToString(), message => peer.Send(message, DeliveryMethod.ReliableOrdered), peer.Disconnect)
    {
    }

    internal NetServerConnection(string address, Action<ReadOnlySpan<byte>> send, Action close)
    {
        Address = address;
        _send = send;
        _close = close;
    }

    public bool IsOpen { get; internal set; } = true;

    public string Address { get; }

    /// <summary>Whatever the server wants to know about this client.</summary>
    public object? Tag { get; set; }

    /// <summary>Whether a server that calls <see cref="KeepPace"/> has to wait for this client.</summary>
    public bool IsBehind => Pace.IsClientBehind;

    internal Pace Pace { get; } = new();

    /// <summary>For a server that runs faster than real time. Call it with the seconds of game time that have passed.</summary>
    public void KeepPace(float seconds)
    {
        if (Pace.AdvanceServer(seconds))
            Send(NetMessage.PaceMark, static _ => { });
    }

    public void Send(ushort type, Action<PacketWriter> write) =>
        NetServer.Send(this, type, write, static (writer, write) => write(writer));

    /// <summary>Messages sent just before may not arrive.</summary>
    public void Close() => _close();

    internal void Send(ReadOnlySpan<byte> message)
    {
        if (IsOpen)
            _send(message);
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
