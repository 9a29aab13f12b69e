using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

public class NetUtilsTests : GameTest
{
    [Theory]
    [InlineData("10.0.0.7:7777", "10.0.0.7", 7777)]
    [InlineData("10.0.0.7", null, 0)]
    [InlineData("10.0.0.7:", null, 0)]
    [InlineData("a:1:2", null, 0)]
    [InlineData("a:-5", "a", -5)]
    public void HostAndPortAreToldApart(string text, string? host, int port)
    {
        Assert.Equal(host != null, NetUtils.ParseHostAndPort(text, out var foundHost, out var foundPort));
        Assert.Equal((host, port), (foundHost, foundPort));
    }

    [Theory]
    [InlineData(false, false, nameof(NetUtils.IsOffline))]
    [InlineData(true, false, nameof(NetUtils.IsDedicatedClient))]
    [InlineData(false, true, nameof(NetUtils.IsDedicatedServer))]
    [InlineData(true, true, nameof(NetUtils.IsListenServer))]
    public void AProcessHasExactlyOneRole(bool isClientReady, bool isServer, string role)
    {
        NetClient.Connection = new() { IsReady = isClientReady };
        NetServer.IsActive = isServer;
        var roles = new Dictionary<string, bool>
        {
            [nameof(NetUtils.IsOffline)] = NetUtils.IsOffline,
            [nameof(NetUtils.IsDedicatedClient)] = NetUtils.IsDedicatedClient,
            [nameof(NetUtils.IsDedicatedServer)] = NetUtils.IsDedicatedServer,
            [nameof(NetUtils.IsListenServer)] = NetUtils.IsListenServer,
        };
        NetClient.Connection = null;
        NetServer.IsActive = false;

        Assert.Equal([role], roles.Keys.Where(name => roles[name]));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void OnlyAServerSpawnsOnTheNetwork(bool isServer)
    {
        NetServer.IsActive = isServer;
        var component = new Replicated();

        var item = NetUtils.ServerSpawn(new Template(() => new SceneObject { Components = [component] }), 0, []);
        var spawned = (IsLocal: item.IsInScene, HasId: component.NetId != 0);
        NetUtils.ServerDestroy(item);
        NetServer.IsActive = false;

        Assert.Equal((!isServer, isServer), spawned);
        Assert.Equal((true, 0u), (item.IsDestroyed, component.NetId));
    }

    private sealed class Replicated : NetworkComponent;
}
