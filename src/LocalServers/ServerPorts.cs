using System.Globalization;
using System.Net;
using System.Net.Sockets;

namespace MonsterFive.LocalServers;

/// <summary>The ports of the servers, all on this machine alone. 0 takes a free one.</summary>
public sealed record ServerPorts(int Http, int Social, int Battle, int Echo)
{
    public static ServerPorts Default { get; } = new(Http: 5000, Social: 14242, Battle: 7777, Echo: 7778);

    /// <summary>"any" for free ones, or four numbers.</summary>
    public static ServerPorts Read(string text)
    {
        if (text == "any")
            return new(0, 0, 0, 0);
        var numbers = text.Split(' ').Select(number => int.Parse(number, CultureInfo.InvariantCulture)).ToArray();
        return numbers is [var http, var social, var battle, var echo]
            ? new(http, social, battle, echo)
            : throw new FormatException("Four ports are needed.");
    }

    /// <summary>One that another program holds; null if they are all free.</summary>
    public int? FindTaken()
    {
        if (!IsFree(Http, ProtocolType.Tcp))
            return Http;
        if (!IsFree(Social, ProtocolType.Tcp))
            return Social;
        if (!IsFree(Battle, ProtocolType.Udp))
            return Battle;
        return IsFree(Echo, ProtocolType.Udp) ? null : Echo;
    }

    /// <summary>Points this process's client at the servers on these ports.</summary>
    public void ConfigureClient()
    {
        GameConfig.PLAYFAB_SERVICE_ADDRESS = $"http://127.0.0.1:{Http}";
        GameConfig.MATCHMAKING_SERVICE_PORT = Http;
        GameConfig.SOCIAL_SERVER_PORT = Social;
    }

    public override string ToString() => string.Join(' ', Http, Social, Battle, Echo);

    private static bool IsFree(int port, ProtocolType protocol)
    {
        var type = protocol == ProtocolType.Tcp ? SocketType.Stream : SocketType.Dgram;
        using var socket = new Socket(AddressFamily.InterNetwork, type, protocol);
        try
        {
            socket.Bind(new IPEndPoint(IPAddress.Loopback, port));
            return true;
        }
        catch (SocketException)
        {
            return false;
        }
    }
}
