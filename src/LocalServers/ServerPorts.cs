using System.Globalization;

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

    /// <summary>Points this process's client at the servers on these ports.</summary>
    public void ConfigureClient()
    {
        GameConfig.PLAYFAB_SERVICE_ADDRESS = $"http://127.0.0.1:{Http}";
        GameConfig.MATCHMAKING_SERVICE_PORT = Http;
        GameConfig.SOCIAL_SERVER_PORT = Social;
    }

    public override string ToString() => string.Join(' ', Http, Social, Battle, Echo);
}
