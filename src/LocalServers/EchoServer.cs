using System.Net;
using System.Net.Sockets;
using MonsterFive.Engine;

namespace MonsterFive.LocalServers;

/// <summary>Sends every datagram back, so that the game can measure the latency.</summary>
public sealed class EchoServer : IDisposable
{
    private const int MaxBytes = 64;

    private readonly Socket _socket = new(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
    private volatile bool _isOpen = true;

    public EchoServer(int port)
    {
        _socket.Bind(new IPEndPoint(IPAddress.Loopback, port));
        Serve().Forget();
    }

    public int Port => ((IPEndPoint)_socket.LocalEndPoint!).Port;

    public void Dispose()
    {
        _isOpen = false;
        _socket.Dispose();
    }

    private async Task Serve()
    {
        // One byte more than allowed shows what is too long.
        var bytes = new byte[MaxBytes + 1];
        while (_isOpen)
        {
            try
            {
                var received = await _socket.ReceiveFromAsync(bytes, SocketFlags.None, new IPEndPoint(IPAddress.Any, 0));
                if (received.ReceivedBytes <= MaxBytes)
                    await _socket.SendToAsync(bytes.AsMemory(0, received.ReceivedBytes), SocketFlags.None, received.RemoteEndPoint);
                else
                    Log.Warning("[Echo] a datagram was too long");
            }
            catch (Exception exception) when (exception is SocketException or ObjectDisposedException)
            {
                // Whoever asked has gone away or sent too much at once, or this server was closed.
            }
        }
    }
}
