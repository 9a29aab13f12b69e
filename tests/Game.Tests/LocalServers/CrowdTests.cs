using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Text;
using Microsoft.AspNetCore.Builder;
using MonsterFive.Engine;
using MonsterFive.LocalServers;

namespace MonsterFive.Game.Tests;

/// <summary>Many clients at once, who must not slow down anybody else.</summary>
public sealed class CrowdTests
{
    [Fact]
    public void APingIsAnsweredWhileFortyAskForTheShopWithoutPause()
    {
        using var servers = new TestServers(["--speed", "1"]);
        var crowd = Enumerable.Range(0, 40).Select(_ => new SocialPlayer(servers)).ToList();
        using var calm = new SocialPlayer(servers);
        foreach (var player in crowd)
        {
            StartThread(() => player.Socket.SendRequest(PlayerRequestTypes.GetShop));
            StartThread(() => player.Socket.ReadResponse());
        }
        Thread.Sleep(1000);

        var waited = Stopwatch.StartNew();
        for (var i = 0; i < 5; i++)
            Assert.True(calm.Ask(PlayerRequestTypes.Ping).success);

        Assert.InRange(waited.Elapsed.TotalSeconds, 0, 10);
        servers.Kill();
        crowd.ForEach(player => player.Dispose());
    }

    [Theory]
    [InlineData("/Client/LoginWithEmailAddress", 1)]
    [InlineData("/api/matchmaker/clientValidateRoom", 150_000)]
    public async Task SlowRequestsKeepNobodyElseWaiting(string route, int length)
    {
        using var servers = new TestServers();
        var registered = servers.LogIn();
        registered.Call("/Client/AddUsernamePassword", new { Username = "ada", Email = "ada@example.org", Password = "correct horse" });
        var request = Json.Write(new { Email = "ada@example.org", Password = "wrong", Junk = new int[length] });
        var crowd = Enumerable.Range(0, 60).Select(_ => Task.Factory.StartNew(Ask, TaskCreationOptions.LongRunning)).ToList();
        await Task.WhenAny(crowd);

        servers.LogIn();

        Assert.InRange(crowd.Count(task => !task.IsCompleted), 30, 60);
        await Task.WhenAll(crowd);

        void Ask() => registered.Post(route, request);
    }

    /// <summary>Unfinished requests would otherwise hold connections and memory for minutes.</summary>
    [Fact]
    public async Task WhoStopsHalfwayIsDisconnected()
    {
        using var servers = new TestServers();
        string[] requests =
        [
            "",
            "GET / HTTP/1.1\r\nHost: localhost\r\n\r\n",
            $"POST /Client/GetUserData HTTP/1.1\r\nHost: localhost\r\nContent-Length: 900000\r\n\r\n{new string(' ', 400_000)}",
        ];

        await Task.WhenAll(requests.Select(IsClosed)).WaitAsync(BusyMachine.Timeout);

        async Task IsClosed(string request)
        {
            using var socket = Connect(servers.Ports.Http);
            await socket.SendAsync(Encoding.ASCII.GetBytes(request));
            var buffer = new byte[1000];
            while (await socket.ReceiveAsync(buffer) > 0)
                continue;
        }
    }

    /// <summary>As the servers do when they end, or when all connections are taken.</summary>
    [Fact]
    public async Task AHalfSentRequestWhoseConnectionTheServersCloseIsRefusedAsUnreadable()
    {
        var refusal = new TaskCompletionSource<Exception?>();
        await using var server = await HttpServer.Start(port: 0, routes => routes.MapPost("/", async context =>
        {
            var reading = RequestBody.Read(context.Request);
            context.Abort();
            await Task.WhenAny(reading);
            refusal.SetResult(reading.Exception?.InnerException);
        }));
        using var socket = Connect(server.Port);
        socket.Send("POST / HTTP/1.1\r\nHost: localhost\r\nContent-Length: 100\r\n\r\n{"u8);

        Assert.IsType<BadArgumentException>(await refusal.Task.WaitAsync(BusyMachine.Timeout));
    }

    /// <summary>The runtime ends a process that has run out of file handles.</summary>
    /// <param name="areBusy">They ask again and again, which keeps a connection open.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ManyConnectionsNeitherEndTheServersNorKeepOthersOut(bool areBusy)
    {
        if (!OperatingSystem.IsLinux())
            return;
        using var folder = new TemporaryFolder();
        var assembly = Path.Combine(AppContext.BaseDirectory, "MonsterFive.LocalServers.dll");
        using var servers = Process.Start(new ProcessStartInfo("sh",
            ["-c", "ulimit -n 600; exec \"$@\"", "sh", Environment.ProcessPath!, assembly, "--ports", "any", "--data", folder.Path])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
        })!;
        var ports = ServerPorts.Read(servers.StandardOutput.ReadLine()!["ready ".Length..]);
        var crowd = Enumerable.Range(0, 700).Select(i => Connect(i < 200 ? ports.Http : ports.Social)).ToList();
        if (areBusy)
            StartThread(() => crowd.ForEach(Ask));
        Thread.Sleep(1000);

        try
        {
            Assert.False(servers.HasExited);
            Assert.True(SpinWait.SpinUntil(() => IsAnswered(ports.Http), BusyMachine.Timeout), "They keep everybody else out");
        }
        finally
        {
            crowd.ForEach(socket => socket.Dispose());
            servers.Kill();
            servers.WaitForExit();
        }
    }

    private static Socket Connect(int port)
    {
        var socket = new Socket(SocketType.Stream, ProtocolType.Tcp);
        socket.Connect(IPAddress.Loopback, port);
        return socket;
    }

    private static void Ask(Socket socket)
    {
        try
        {
            socket.Send("GET / HTTP/1.1\r\nHost: localhost\r\n\r\n"u8);
            Thread.Sleep(5);
        }
        catch (SocketException)
        {
            // The servers have closed the connection to make room for others.
        }
    }

    private static bool IsAnswered(int port)
    {
        using var client = new HttpClient(new SocketsHttpHandler { UseProxy = false }) { Timeout = TimeSpan.FromSeconds(10) };
        try
        {
            return client.GetStringAsync($"http://127.0.0.1:{port}/").Result != "";
        }
        catch (AggregateException)
        {
            return false;
        }
    }

    /// <summary>Repeats the work until the connection is gone.</summary>
    private static void StartThread(Action work) => new Thread(() =>
    {
        try
        {
            while (true)
                work();
        }
        catch (Exception exception) when (exception is IOException or ObjectDisposedException)
        {
            // The test is over.
        }
    }) { IsBackground = true }.Start();
}
