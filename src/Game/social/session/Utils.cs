using System.Net;
using MonsterFive.Engine;

namespace MonsterFive;

public static class Utils
{
    /// <summary>The first IPv4 or IPv6 address of a host name or address literal; null for an unknown host.</summary>
    public static IPAddress? Resolve(string? ipOrHost)
    {
        if (string.IsNullOrEmpty(ipOrHost))
            throw new ArgumentException("Supplied string must not be empty", nameof(ipOrHost));
        return HostNames.Resolve(ipOrHost.Trim());
    }
}
