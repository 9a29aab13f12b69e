/*
 * Tests how the game's window opens, fails to open and shows its picture. Two tests start the game
 * as a process of its own with one environment variable changed, and read from its output why it
 * ended. The others draw in the hidden window that the class shares, capture it and compare single
 * pixels. They destroy their pages, since the next test uses the same window.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using MonsterFive.Engine;

namespace MonsterFive.Play.Tests;

public sealed class WindowTests(HiddenWindow window) : IClassFixture<HiddenWindow>
{
    [Fact]
    public void AMachineWithoutOpenGlIsToldSo()
    {
        using var folder = new TemporaryFolder();
        var lines = new ConcurrentQueue<string>();
        // Mesa then reports version 2.1, which is below the 3.3 that the message must name.
        using var game = StartGame(folder, "MESA_GL_VERSION_OVERRIDE", "2.1", lines);

        AssertEnd(game, lines, "OpenGL 3.3");
    }

    /// <summary>A display may restart when nobody is connected any more, and refuse whoever comes meanwhile.</summary>
    [Fact]
    public async Task TheGameStaysConnectedUntilTheWindowOpensAndTellsIfTheDisplayRefusesIt()
    {
        using var folder = new TemporaryFolder();
        var lines = new ConcurrentQueue<string>();
        // Takes the number between colon and dot: ":1.0" splits into "", "1" and "0", which gives
        // "1".
        var number = Environment.GetEnvironmentVariable("DISPLAY")!.Split(':', '.')[1];
        using var display = new Socket(AddressFamily.Unix, SocketType.Stream, ProtocolType.Unspecified);
        display.Connect(new UnixDomainSocketEndPoint("/tmp/.X11-unix/X" + number));
        // X listens for display N on TCP port 6000 + N, so display 1 is expected at 6001. The
        // relay stands there and passes the bytes on to the real display's Unix socket.
        using var relay = new TcpListener(IPAddress.Loopback, 6000 + int.Parse(number));
        relay.Start();
        // The host in front of the colon makes the game connect over TCP, and so through the
        // relay.
        using var game = StartGame(folder, "DISPLAY", "127.0.0.1:" + number, lines);

        using var first = await relay.AcceptTcpClientAsync().WaitAsync(BusyMachine.Timeout);
        var requests = Relay(first.GetStream(), new NetworkStream(display));
        _ = Relay(new NetworkStream(display), first.GetStream());
        // The second connection is accepted and closed unanswered, which the game sees as a
        // refusal. At that moment the copying of the first one's requests must still be going on,
        // which proves that the game has kept it open.
        using (await relay.AcceptTcpClientAsync().WaitAsync(BusyMachine.Timeout))
        {
            relay.Stop();
            Assert.False(requests.IsCompleted);
        }

        AssertEnd(game, lines, "Failed to open display");
    }

    [Fact]
    public void AWindowOfAlmostTheScreensShapeHasNoDarkEdge()
    {
        Picture? shown = null;
        window.Run(() =>
        {
            var resolution = Display.Resolution;
            // 768 lines at 16:9 would be 1365.33 pixels wide. The screen is less than one pixel
            // wider, which must not leave a strip at the side, so two opposite corners are
            // compared.
            Reopen((1366, 768));
            var page = new UIObject("Page", Place.Fill) { Components = [new Canvas(), new Image { Color = Color.Hex("FF0000") }] };
            Scenes.Add(page);
            Frame.Step(0.02);
            shown = Window.Capture();
            page.Destroy();
            Reopen(resolution);
        });

        Assert.Equal(new Color32(255, 0, 0), shown![0, 0]);
        Assert.Equal(new Color32(255, 0, 0), shown[1365, 767]);
    }

    [Fact]
    public void AFrameShowsTheInterface()
    {
        Picture? shown = null;
        window.Run(() =>
        {
            var page = new UIObject("Page", Place.Fill)
            {
                Components = [new Canvas()],
                Children = [new UIObject("Square", Place.At(0, 0, 960, 540)) { Components = [new Image { Color = Color.Hex("FF0000") }] }],
            };
            Scenes.Add(page);
            Frame.Step(0.02);
            shown = Window.Capture();
            page.Destroy();
        });

        // The picture's rows count from the bottom, while the square lies at the top left. So its
        // colour is expected at [0, top] and neither at the bottom left nor at the top right.
        var right = shown!.Width - 1;
        var top = shown.Height - 1;
        Assert.Equal(new Color32(255, 0, 0), shown[0, top]);
        Assert.NotEqual(new Color32(255, 0, 0), shown[right, top]);
        Assert.NotEqual(new Color32(255, 0, 0), shown[0, 0]);
    }

    private static ChildProgram StartGame(TemporaryFolder folder, string variable, string value, ConcurrentQueue<string> errors)
    {
        // A child process inherits the variables at its start. So the value is changed only around
        // the start and then restored, even if the start throws.
        var former = Environment.GetEnvironmentVariable(variable);
        Environment.SetEnvironmentVariable(variable, value);
        try
        {
            return new("MonsterFive.dll", ["--data", folder.Path, "--backend", "http://127.0.0.1:1"], errors.Enqueue);
        }
        finally
        {
            Environment.SetEnvironmentVariable(variable, former);
        }
    }

    /// <summary>The game ends by itself, and the reason is the last that it has written. A driver may have lines of its own.</summary>
    private static void AssertEnd(ChildProgram game, ConcurrentQueue<string> lines, string reason)
    {
        Assert.True(game.WaitForExit(BusyMachine.Timeout));
        // The line is read on another thread.
        SpinWait.SpinUntil(() => lines.Any(line => line.Contains(reason)), BusyMachine.Timeout);
        // Waiting for the exit isn't enough, as the last lines may still be on their way. If the
        // reason doesn't come in time, this assertion fails and shows the line that came last.
        Assert.Contains(reason, lines.LastOrDefault());
    }

    /// <summary>Ends when either side closes. An error is read, since the collector would log it into a later test.</summary>
    private static Task Relay(Stream from, Stream to) => from.CopyToAsync(to).ContinueWith(copy => copy.Exception);

    /// <summary>
    /// The resolution is set while no window is open, so that the new one starts with it.
    /// </summary>
    private static void Reopen((int Width, int Height) resolution)
    {
        Window.Close();
        Display.Resolution = resolution;
        Window.Open("Test", isHidden: true);
    }
}
