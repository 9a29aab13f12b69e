using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The role of this process in a battle. The game's own process is always a dedicated client.</summary>
public static class NetUtils
{
    public static bool IsOffline => !NetClient.IsReady && !NetServer.IsActive;

    public static bool IsListenServer => NetClient.IsReady && NetServer.IsActive;

    public static bool IsDedicatedClient => NetClient.IsReady && !NetServer.IsActive;

    public static bool IsDedicatedServer => !NetClient.IsReady && NetServer.IsActive;

    public static bool IsServer => NetServer.IsActive;

    /// <summary>Splits "host:port".</summary>
    public static bool ParseHostAndPort(string text, [NotNullWhen(true)] out string? host, out int port)
    {
        var colon = text.IndexOf(':');
        port = 0;
        host = colon >= 0 && int.TryParse(text.AsSpan(colon + 1), NumberStyles.Integer, CultureInfo.InvariantCulture, out port) ? text[..colon] : null;
        return host != null;
    }
}
