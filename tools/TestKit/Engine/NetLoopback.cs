using MonsterFive.Engine;

namespace MonsterFive.TestKit;

/// <summary>
/// Joins the client half and the server half of one process in memory, without sockets or threads, for tests and the gallery.
/// What the server sends arrives in the client's next frame; what the client sends, at the next <see cref="AsServer"/>.
/// </summary>
public static class NetLoopback
{
    private static readonly Queue<byte[]> ToServer = new();
    private static NetServerConnection? _serverEnd;

    /// <summary>Starts the client, connected and ready. <see cref="NetClient.Stop"/> and <see cref="NetServer.Stop"/> end it.</summary>
    /// <param name="lostCalls">The identifiers of the server's calls that do not arrive.</param>
    /// <returns>The client as the server sees it.</returns>
    public static NetServerConnection Connect(params uint[] lostCalls)
    {
        ToServer.Clear();
        NetClient.StartWithoutSocket(message => ToServer.Enqueue(message.ToArray()));
        return _serverEnd = new("loopback", Deliver, Close);

        void Deliver(ReadOnlySpan<byte> message)
        {
            if (lostCalls.Length == 0 || !lostCalls.Contains(ReadCall(message)))
                NetClient.Receive(message);
        }
    }

    /// <summary>Handles what the client has sent and then acts, in the role of a server that has no client in its process.</summary>
    public static void AsServer(Action act)
    {
        var client = NetClient.Connection;
        var wasServer = NetServer.IsActive;
        NetClient.Connection = null;
        NetServer.IsActive = true;
        try
        {
            while (ToServer.TryDequeue(out var packet) && _serverEnd is { IsOpen: true })
                NetServer.Receive(_serverEnd, packet);
            act();
        }
        finally
        {
            NetClient.Connection = client;
            NetServer.IsActive = wasServer;
        }
    }

    /// <summary>0 for any other message.</summary>
    private static uint ReadCall(ReadOnlySpan<byte> message) =>
        NetMessage.TryReadType(message, out var type) && type == NetMessage.RemoteCall
            ? new PacketReader(message[NetMessage.HeaderBytes..].ToArray()).ReadPackedUInt()
            : 0;

    private static void Close()
    {
        _serverEnd!.IsOpen = false;
        NetClient.ReceiveDisconnect(NetworkError.None);
    }
}
