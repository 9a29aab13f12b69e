using System.Net;
using System.Net.Sockets;
using MonsterFive.Engine;
using MonsterFive.LocalServers;

namespace MonsterFive.Game.Tests;

public class RunningServersTests : GameTest
{
    [Fact]
    public void SecondGameFindsTheServersOfTheFirst()
    {
        var ports = new ServerPorts(GetFreePort(), 0, 0, 0);

        using var first = Find(ports);
        using var second = Find(ports);

        Assert.NotNull(first.Child);
        Assert.Null(second.Child);
        Assert.Equal(ports.Http, second.Ports.Http);
        Assert.True(first.Child.WaitForEnd(TimeSpan.FromSeconds(10)));
    }

    [Fact]
    public void ServersThatCannotOpenTheirPortSaySo()
    {
        using var other = new TcpListener(IPAddress.Loopback, 0);
        other.Start();

        var error = Assert.Throws<AggregateException>(() => Start($"{((IPEndPoint)other.LocalEndpoint).Port} 0 0 0"));

        Assert.IsType<IOException>(error.InnerException);
    }

    private static RunningServers Start(string ports) => Task.Run(() => RunningServers.Start("--ports", ports, "--data", Files.DataFolder)).Result;

    private static RunningServers Find(ServerPorts ports)
    {
        Step();
        var servers = RunningServers.FindOrStart(ports, "--data", Files.DataFolder);
        StepUntil(() => servers.IsCompleted);
        return servers.Result;
    }

    private static int GetFreePort()
    {
        using var probe = new TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        return ((IPEndPoint)probe.LocalEndpoint).Port;
    }
}
