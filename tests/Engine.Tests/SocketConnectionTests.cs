/*
 * Runs the TCP and UDP connections against real sockets on this machine and checks which callbacks
 * come, and in what order. The private subclasses Tcp and Udp turn each callback into a line in
 * _calls, which can be filled from other threads, and the test takes the lines out one by one with
 * Expect. A callback too many is therefore noticed by the next Expect or by a short wait that must
 * stay empty.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace MonsterFive.Engine.Tests;

public class SocketConnectionTests
{
    private readonly BlockingCollection<string> _calls = [];

    [Fact]
    public void TcpClientTalksUntilTheServerCloses()
    {
        // Port 0 lets the system choose a free port, which PortOf then reads back.
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        var client = new Tcp(_calls, "localhost", PortOf(server.LocalEndpoint));
        // Neither sending before the connection exists nor connecting twice throws; both return
        // false.
        Assert.False(client.Send([1]));
        Assert.True(client.Connect());
        Assert.False(client.Connect());
        Expect("connected");
        using (var peer = server.AcceptTcpClient())
        {
            // Offset 1 and size 4 cut "ping" out of "-ping-".
            Assert.True(client.Send("-ping-"u8.ToArray(), 1, 4));
            var buffer = new byte[4];
            peer.GetStream().ReadExactly(buffer);
            Assert.Equal("ping", Encoding.ASCII.GetString(buffer));
            peer.GetStream().Write("pong"u8);
            Expect("received pong");
        }
        Expect("disconnected");
        Assert.False(client.IsConnected);
    }

    [Fact]
    public void ClosedFollowsAFailedConnect()
    {
        var port = BusyMachine.FindFreePort();
        // Nobody listens on this port. A failed connect tells its error first and then the end,
        // just as a lost connection does.
        new Tcp(_calls, "127.0.0.1", port).Connect();
        Expect("error ConnectionRefused");
        Expect("disconnected");

        // Names under .invalid never resolve. Only the start of the line is compared, so the test
        // doesn't depend on the exact error code.
        new Tcp(_calls, "no-such-host.invalid", port).Connect();
        Assert.StartsWith("error ", Take());
        Expect("disconnected");
    }

    [Fact]
    public void AllAddressesOfAHostAreTriedUntilTheClientCloses()
    {
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        var port = PortOf(server.LocalEndpoint);
        var refusing = IPAddress.Parse("127.0.0.2");
        // Its queue has room for one caller only, so it answers no other.
        var silent = IPAddress.Parse("127.0.0.3");
        using var busyServer = new TcpListener(silent, port);
        busyServer.Start(backlog: 0);
        // Fills the single place in the queue, so that later attempts get neither an answer nor a
        // refusal.
        using var caller = new TcpClient($"{silent}", port);
        var lookUp = HostNames.LookUp;
        HostNames.LookUp = _ => [refusing, silent, IPAddress.Loopback];
        var client = new Tcp(_calls, "several", port);

        client.Connect();
        // The refusal and the silence on the way to the third address are not reported as errors.
        Expect("connected");
        client.Close();
        Expect("disconnected");

        client.Connect();
        // Long enough for the attempt to get past the refusal and wait at the silent address.
        // Closing must then end it with a single "disconnected" and no late "connected".
        Thread.Sleep(200);
        client.Close();
        Expect("disconnected");
        Assert.False(_calls.TryTake(out _, 100));
        // The look-up is static, so the real one has to be put back for other tests.
        HostNames.LookUp = lookUp;
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void OwnCloseIsNoErrorAndIsToldOnce(bool atOnce)
    {
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        var client = new Tcp(_calls, "127.0.0.1", PortOf(server.LocalEndpoint));
        client.Connect();
        Expect("connected");
        if (atOnce)
        {
            client.Close();
            // Close tells the end on the caller's own thread before it returns, so the line is
            // already there. CloseLater makes no such promise here, so that case just waits for
            // it.
            Assert.Single(_calls);
            Assert.Equal(Environment.CurrentManagedThreadId, client.ClosedOn);
            Assert.True(client.LetOthersClose);
        }
        else
        {
            client.CloseLater();
        }
        Expect("disconnected");
        // OnDisconnected below calls CloseLater once more, and even that must not tell the end a
        // second time.
        Assert.False(_calls.TryTake(out _, 100));
        Assert.True(client.Connect());
        Expect("connected");
        client.Close();
    }

    [Fact]
    public void UdpClientOutlivesAnUnreachablePort()
    {
        var port = BusyMachine.FindFreePort();
        var client = new Udp(_calls, "127.0.0.1", port);
        client.Connect();
        Expect("connected");
        client.Send([1]);
        // The refusal comes back after the datagram was sent. It is reported as an error, but no
        // "disconnected" follows and the client stays usable.
        Expect("error ConnectionRefused");

        using var echo = new UdpClient(new IPEndPoint(IPAddress.Loopback, port));
        Assert.True(client.Send("hello"u8.ToArray()));
        var from = new IPEndPoint(IPAddress.Any, 0);
        // Receive runs first and fills in the sender's address, which is then read as the target
        // of the reply.
        echo.Send(echo.Receive(ref from), from);
        Expect("received hello");
        client.Close();
        Expect("disconnected");
    }

    private static int PortOf(EndPoint point) => ((IPEndPoint)point).Port;

    private string Take()
    {
        // A missing callback fails after the time limit instead of blocking the test.
        Assert.True(_calls.TryTake(out var call, BusyMachine.Timeout), "no callback came");
        return call;
    }

    private void Expect(string call) => Assert.Equal(call, Take());

    private sealed class Tcp(BlockingCollection<string> calls, string address, int port) : TcpConnection(address, port)
    {
        public int ClosedOn { get; private set; }

        /// <summary>Whether another thread could close, too, while the end was told.</summary>
        public bool LetOthersClose { get; private set; }

        protected override void OnConnected() => calls.Add("connected");

        protected override void OnReceived(byte[] buffer, int offset, int size) =>
            calls.Add("received " + Encoding.ASCII.GetString(buffer, offset, size));

        protected override void OnError(SocketError error) => calls.Add($"error {error}");

        protected override void OnDisconnected()
        {
            ClosedOn = Environment.CurrentManagedThreadId;
            // Closes from another thread while this callback is still running. If the connection
            // held a lock during the callback, that thread would wait for it and the result would
            // be false.
            LetOthersClose = Task.Run(CloseLater).Wait(BusyMachine.Timeout);
            // Added last, so that both properties are set by the time the test sees the line.
            calls.Add("disconnected");
        }
    }

    private sealed class Udp(BlockingCollection<string> calls, string address, int port) : UdpConnection(address, port)
    {
        protected override void OnConnected() => calls.Add("connected");

        protected override void OnReceived(byte[] buffer, int offset, int size) =>
            calls.Add("received " + Encoding.ASCII.GetString(buffer, offset, size));

        protected override void OnError(SocketError error) => calls.Add($"error {error}");

        protected override void OnDisconnected() => calls.Add("disconnected");
    }
}
