using System.Net.Sockets;

namespace MonsterFive.Engine;

/// <summary>A UDP client for one endpoint; each callback brings one datagram. An unreachable port is an error, not an end.</summary>
public abstract class UdpConnection(string address, int port) : SocketConnection(address, port)
{
    private protected override bool EndsWithoutBytes => false;

    private protected override Socket MakeSocket() => new(SocketType.Dgram, ProtocolType.Udp);

    private protected override bool Survives(SocketError error) =>
        error is SocketError.ConnectionRefused or SocketError.ConnectionReset or SocketError.MessageSize;
}
