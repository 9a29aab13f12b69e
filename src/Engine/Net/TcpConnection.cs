using System.Net.Sockets;

namespace MonsterFive.Engine;

/// <summary>A TCP client; subclasses override the callbacks.</summary>
public abstract class TcpConnection(string address, int port) : SocketConnection(address, port)
{
    private const int SendTimeoutMs = 5000;

    private protected override bool EndsWithoutBytes => true;

    private protected override Socket MakeSocket() =>
        new(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true, SendTimeout = SendTimeoutMs };
}
