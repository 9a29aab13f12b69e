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
        var regions = new List<EchoClient[]>();
        foreach (var region in GameConfig.REGION_DEFS ?? [])
        {
            var addresses = ResolveAll(region.Host);
            if (addresses.Length == 0)
                Log.Error("[RegionalLatencyUtility] - couldn't get ip form host " + region.Host);
            regions.Add(Array.ConvertAll(
                addresses, address => new EchoClient(address.ToString(), region.Port, region.RegionCode)));
        }

        var latency = new Dictionary<string, int>();
        foreach (var client in await Task.WhenAll(regions.Select(MeasureAny)))
        {
            if (!string.IsNullOrEmpty(client?.RegionCode))
                latency[client.RegionCode] = client.MeasuredLatency;
        }
        return latency;
    }

    public static IPAddress? Resolve(string ipOrHost) => ResolveAll(ipOrHost).FirstOrDefault();

    private static IPAddress[] ResolveAll(string ipOrHost)
    {
        if (string.IsNullOrEmpty(ipOrHost))
            throw new ArgumentException("Supplied string must not be empty", nameof(ipOrHost));
        return HostNames.ResolveAll(ipOrHost.Trim());
    }

    /// <summary>Measures all addresses of a region at once: its server may listen on one of them only.</summary>
    /// <returns>The first that is done; null if none has answered.</returns>
    private static async Task<EchoClient?> MeasureAny(EchoClient[] addresses)
    {
        await foreach (var _ in Task.WhenEach(addresses.Select(client => client.MeasureLatency(ProbesPerRegion))))
        {
            if (Array.Find(addresses, client => client.MeasuredLatency >= 0) is not { } measured)
                continue;
            foreach (var client in addresses)
                client.DisconnectAndStop();
            return measured;
        }
        return null;
    }
}
