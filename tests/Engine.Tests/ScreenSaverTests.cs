/*
 * Plays the desktop's screen saver service on a private message bus and checks which calls
 * DesktopScreenSaver makes to it. The constructor starts the bus and points the session variable
 * at it, so both sides connect to the same place. Calls arrive in HandleMethodAsync, which answers
 * them and passes a line through _calls to the waiting test.
 */
using System.Diagnostics;
using System.Threading.Channels;
using Tmds.DBus.Protocol;

namespace MonsterFive.Engine.Tests;

/// <summary>The game beside a desktop's screen saver, on a bus of their own.</summary>
public sealed class ScreenSaverTests : IPathMethodHandler, IDisposable
{
    private const string Address = "DBUS_SESSION_BUS_ADDRESS";

    private readonly TemporaryFolder _folder = new();
    private readonly string? _formerAddress = Environment.GetEnvironmentVariable(Address);
    private readonly Process _bus;
    private readonly Channel<string> _calls = Channel.CreateUnbounded<string>();

    public ScreenSaverTests()
    {
        var address = "unix:path=" + _folder.File("bus");
        // Without forking, the process started here is the bus itself, so killing it in Dispose is
        // enough.
        _bus = Process.Start(new ProcessStartInfo("dbus-daemon", ["--session", "--nofork", "--print-address", "--address=" + address])
        {
            RedirectStandardOutput = true,
        })!;
        // The bus prints its address once it listens, so reading the line waits until clients can
        // connect.
        Assert.NotNull(_bus.StandardOutput.ReadLine());
        Environment.SetEnvironmentVariable(Address, address);
    }

    public string Path => "/org/freedesktop/ScreenSaver";

    public bool HandlesChildPaths => false;

    [Fact]
    public async Task TheDesktopKeepsTheScreenOnUntilItMaySleepAgain()
    {
        using var desktop = new DBusConnection(Environment.GetEnvironmentVariable(Address)!);
        await desktop.ConnectAsync();
        desktop.AddMethodHandler(this);
        // The name must be owned before the first call, or nobody would answer it.
        await desktop.RequestNameAsync("org.freedesktop.ScreenSaver", RequestNameOptions.None);

        DesktopScreenSaver.Allow(false);
        Assert.Equal("Inhibit MonsterFive", await ReadCall());
        DesktopScreenSaver.Allow(true);
        // The 7 is the number that the handler returned for Inhibit; giving it back is what ends
        // that request.
        Assert.Equal("UnInhibit 7", await ReadCall());
    }

    public ValueTask HandleMethodAsync(MethodContext context)
    {
        var name = context.Request.MemberAsString!;
        var arguments = context.Request.GetBodyReader();
        // Only the first argument is read: the application's name for Inhibit, the number for
        // UnInhibit.
        _calls.Writer.TryWrite($"{name} {(name == "Inhibit" ? arguments.ReadString() : arguments.ReadUInt32())}");
        // The signature "u" announces one unsigned number, which has to be written before the
        // reply is sent; an empty one means a reply without content.
        using var reply = context.CreateReplyWriter(name == "Inhibit" ? "u" : "");
        if (name == "Inhibit")
            reply.WriteUInt32(7);
        context.Reply(reply.CreateMessage());
        return default;
    }

    public void Dispose()
    {
        // The variable belongs to the whole process, so it is put back first. The folder goes
        // last, since the bus has its socket in it until it exits.
        Environment.SetEnvironmentVariable(Address, _formerAddress);
        _bus.Kill();
        _bus.WaitForExit();
        _bus.Dispose();
        _folder.Dispose();
    }

    /// <summary>
    /// The time limit turns a call that doesn't come into a failure instead of a hang.
    /// </summary>
    private Task<string> ReadCall() => _calls.Reader.ReadAsync().AsTask().WaitAsync(BusyMachine.Timeout);
}
