/*
 * Checks how games find, start and share the server process, and when that process ends.
 * FindOrStart looks for running servers that belong to the given data folder and starts a child
 * process if there are none, while Start launches one directly. Child is null for a game that
 * found servers, so the tests use it to tell who started them. Data folder, ports and lock files
 * are what the processes have in common.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using MonsterFive.Engine;
using MonsterFive.LocalServers;

namespace MonsterFive.Game.Tests;

public class RunningServersTests : GameTest
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void GamesThatStartTogetherShareTheirServers(bool isPortTaken)
    {
        // The listener holds its port for the whole test, so servers told to use that port cannot
        // open it.
        using var otherProgram = new TcpListener(IPAddress.Loopback, 0);
        otherProgram.Start();
        var takenPort = ((IPEndPoint)otherProgram.LocalEndpoint).Port;
        var social = isPortTaken ? takenPort : BusyMachine.FindFreePort();
        var ports = new ServerPorts(BusyMachine.FindFreePort(), social, BusyMachine.FindFreePort(), BusyMachine.FindFreePort());
        Step();
        var games = Finish(Task.WhenAll(Start(), Start()));

        // Both games look at the same time, yet only one may start a process.
        var child = Assert.Single(games, game => game.Child != null).Child!;
        Assert.Equal(games[0].Ports, games[1].Ports);
        // The wished ports are kept unless one is taken; then both games must agree on others.
        Assert.Equal(isPortTaken, games[0].Ports != ports);
        // The second game has not even logged in when the first one ends.
        Assert.False(child.WaitForExit(TimeSpan.FromSeconds(0.7)));
        // Disposes the game that only found the servers. The child must end after that, within the
        // timeout.
        Assert.Single(games, game => game.Child == null).Dispose();
        Assert.True(child.WaitForExit(BusyMachine.Timeout));

        Task<RunningServers> Start() => RunningServers.FindOrStart(ports, Files.DataFolder);
    }

    [Fact]
    public void AGameWaitsForRunningServersThatAreSlowToAnswer()
    {
        using var running = new TestServers();
        // For two seconds the servers run without answering. A game that took this for their
        // absence would start a child of its own.
        running.Freeze(TimeSpan.FromSeconds(2));
        Step();

        // The folder has to be that of the running store, since servers of another folder are not
        // taken over.
        using var found = Finish(RunningServers.FindOrStart(ServerPorts.Read("any"), Path.GetDirectoryName(running.StorePath)!));

        Assert.Null(found.Child);
        Assert.Equal(running.Ports, found.Ports);
    }

    [Fact]
    public void NoSecondServersStartOnTheSameStore()
    {
        using var first = Start("any");

        var error = Assert.Throws<AggregateException>(() => Start("any"));

        Assert.IsType<IOException>(error.InnerException);
    }

    [Fact]
    public void AGameDoesNotTakeAnotherUsersServersForItsOwn()
    {
        using var others = Start("any");
        Step();

        // The ports are those of the running servers and only the folder differs, so the folder
        // alone must decide.
        using var own = Finish(RunningServers.FindOrStart(others.Ports, Path.Combine(Files.DataFolder, "own")));

        Assert.NotNull(own.Child);
        Assert.NotEqual(others.Ports, own.Ports);
    }

    /// <summary>Another user's file refuses only who is not root, but a folder in its place refuses everyone.</summary>
    [Theory]
    [InlineData("start.lock")]
    [InlineData("users.lock")]
    [InlineData("servers.lock")]
    public void AFolderWithALockThatBelongsToAnotherUserIsNamed(string file)
    {
        Directory.CreateDirectory(Path.Combine(Files.DataFolder, file));
        Step();

        var error = Assert.Throws<AggregateException>(() => Finish(RunningServers.FindOrStart(ServerPorts.Read("any"), Files.DataFolder)));

        Assert.Equal(Files.DataFolder, Assert.IsType<DataFolderException>(error.InnerException).Folder);
    }

    [Theory]
    [InlineData("{0} 0 0 0", ProtocolType.Tcp)]
    [InlineData("0 {0} 0 0", ProtocolType.Tcp)]
    [InlineData("0 0 {0} 0", ProtocolType.Udp)]
    [InlineData("0 0 0 {0}", ProtocolType.Udp)]
    public void ServersThatCannotOpenTheirPortNameIt(string ports, ProtocolType protocol)
    {
        // The first two ports are opened for TCP and the last two for UDP, so the blocking socket
        // needs the matching protocol. A port can be taken for one and still be free for the
        // other.
        using var other = new Socket(protocol == ProtocolType.Tcp ? SocketType.Stream : SocketType.Dgram, protocol);
        other.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        if (protocol == ProtocolType.Tcp)
            other.Listen();
        var port = $"{((IPEndPoint)other.LocalEndPoint!).Port}";
        // The log is called from another thread while the test reads the lines.
        var lines = new ConcurrentQueue<string>();

        var error = Assert.Throws<AggregateException>(() => Start(string.Format(ports, port), lines.Enqueue));

        Assert.IsType<IOException>(error.InnerException);
        // The line may arrive later than the exception, so it is waited for.
        Assert.True(SpinWait.SpinUntil(() => !lines.IsEmpty, BusyMachine.Timeout));
        Assert.Contains(port, Assert.Single(lines));
    }

    [Fact]
    public void ServersOutliveTheirGameWhileAnotherPlayerIsInTheMenu()
    {
        Clock.Provider = TimeProvider.System;
        using var servers = Start("any");
        using var store = new Store(Path.Combine(Files.DataFolder, "players.db"));
        // The account and its session are written straight into the store that the running servers
        // use, which then accept the ticket.
        var ticket = store.Run(transaction => Accounts.OpenSession(Accounts.Create(transaction, "Second player")));
        // The open connection alone must keep the child alive. The servers object is not disposed
        // until the test ends, so the exit below follows from closing this socket.
        using (SocialSocket.LogIn(servers.Ports.Social, ticket))
            Assert.False(servers.Child!.WaitForExit(TimeSpan.FromSeconds(0.5)));
        Assert.True(servers.Child.WaitForExit(BusyMachine.Timeout));
    }

    [Fact]
    public void ServersEndWithTheirGameWhereTheDiskFails()
    {
        using var servers = Start("any");
        // A link to itself cannot be opened either.
        var lease = Path.Combine(Files.DataFolder, "users.lock");
        // Creating a link fails where a file exists already, so this relies on Start alone not
        // having created users.lock.
        File.CreateSymbolicLink(lease, lease);

        Assert.True(servers.Child!.WaitForExit(BusyMachine.Timeout));
    }

    /// <summary>
    /// Reading Result wraps a failure in an AggregateException, which the tests above expect and
    /// unpack.
    /// </summary>
    private static RunningServers Start(string ports, Action<string>? log = null) =>
        Task.Run(() => RunningServers.Start(["--ports", ports, "--data", Files.DataFolder], log)).Result;
}
