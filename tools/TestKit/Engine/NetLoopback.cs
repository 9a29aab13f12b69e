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
    /// <returns>The client as the server sees it.</returns>
    public static NetServerConnection Connect()
    {
        ToServer.Clear();
        NetClient.StartWithoutSocket(message => ToServer.Enqueue(message.ToArray()));
        return _serverEnd = new("loopback", NetClient.Receive, Close);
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

    private static void Close()
    {
        _serverEnd!.IsOpen = false;
        NetClient.ReceiveDisconnect(NetworkError.None);
    }
}
