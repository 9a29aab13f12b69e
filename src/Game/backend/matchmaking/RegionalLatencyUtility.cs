using System.Net;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Measures the round trip to every server region, all at once.</summary>
public static class RegionalLatencyUtility
{
    private const int ProbesPerRegion = 5;

    /// <summary>Milliseconds by region code, measured on worker threads. A region that does not answer is left out.</summary>
    public static Task<Dictionary<string, int>> GetRegionalLatency() => Task.Run(GetRegionalLatency_Background);

    public static async Task<Dictionary<string, int>> GetRegionalLatency_Background()
    {
        var clients = new List<EchoClient>();
        foreach (var region in GameConfig.REGION_DEFS ?? [])
        {
            if (Resolve(region.Host) is { } address)
                clients.Add(new EchoClient(address.ToString(), region.Port, region.RegionCode));
            else
                Log.Error("[RegionalLatencyUtility] - couldn't get ip form host " + region.Host);
        }
        await Task.WhenAll(clients.Select(client => client.MeasureLatency(ProbesPerRegion)));

        var latency = new Dictionary<string, int>();
        foreach (var client in clients)
        {
            if (!string.IsNullOrEmpty(client.RegionCode) && client.MeasuredLatency >= 0)
                latency[client.RegionCode] = client.MeasuredLatency;
        }
        return latency;
    }

    public static IPAddress? Resolve(string ipOrHost)
    {
        if (string.IsNullOrEmpty(ipOrHost))
            throw new ArgumentException("Supplied string must not be empty", nameof(ipOrHost));
        return HostNames.Resolve(ipOrHost.Trim());
    }
}
