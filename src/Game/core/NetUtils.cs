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

    /// <summary>Makes an object from a template: on the network if this process is a server, else in the local scene.</summary>
    /// <param name="templateNumber">What the clients know the template by.</param>
    public static SceneObject ServerSpawn(Template template, byte templateNumber, IReadOnlyList<NetServerConnection> observers)
    {
        if (!IsServer)
            return template.Instantiate();
        var item = template.Make();
        NetServer.Spawn(item.Get<NetworkComponent>()!, templateNumber, observers);
        return item;
    }

    /// <summary>Destroys an object, on the clients too if this process is a server.</summary>
    public static void ServerDestroy(SceneObject item)
    {
        if (IsServer && item.Get<NetworkComponent>() is { } replicated)
            NetServer.Destroy(replicated);
        item.Destroy();
    }

    /// <summary>Splits "host:port".</summary>
    public static bool ParseHostAndPort(string text, [NotNullWhen(true)] out string? host, out int port)
    {
        var colon = text.IndexOf(':');
        host = null;
        port = 0;
        if (colon < 0 || !int.TryParse(text.AsSpan(colon + 1), NumberStyles.Integer, CultureInfo.InvariantCulture, out port))
            return false;
        host = text[..colon];
        return true;
    }
}
