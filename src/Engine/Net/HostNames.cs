using System.Net;
using System.Net.Sockets;

namespace MonsterFive.Engine;

public static class HostNames
{
    /// <summary>What looks names up; tests put their own here.</summary>
    internal static Func<string, IPAddress[]> LookUp { get; set; } = Dns.GetHostAddresses;

    /// <summary>The first IPv4 or IPv6 address of a host, or null. Address literals need no look-up. Blocks during the look-up.</summary>
    public static IPAddress? Resolve(string host) => ResolveAll(host).FirstOrDefault();

    /// <summary>All addresses of a host, the best first. A server may listen on one of them only.</summary>
    public static IPAddress[] ResolveAll(string host)
    {
        if (IPAddress.TryParse(host, out var literal))
            return [literal];
        try
        {
            return Array.FindAll(
                LookUp(host),
                address => address.AddressFamily is AddressFamily.InterNetwork or AddressFamily.InterNetworkV6);
        }
        catch (Exception exception) when (exception is SocketException or ArgumentException)
        {
            // There is no network, or the name is no valid one.
            return [];
        }
    }
}
