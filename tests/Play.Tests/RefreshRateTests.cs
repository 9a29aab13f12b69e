/*
 * Measures how fast the window presents frames, first on the display as it is, then in an added
 * 120 Hz mode, with and without vertical sync. The constructor reads the display's controller,
 * outputs and first mode through Xrandr and opens the window. AddMode derives the faster mode from
 * that first one, and Use switches to it. Dispose puts the first mode back while the resources it
 * needs still exist.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;
using MonsterFive.Engine;
using Raylib_cs;

namespace MonsterFive.Play.Tests;

/// <summary>The frame rate on a fast monitor. A test's display has no refresh rate until it gets a mode with one.</summary>
public sealed class RefreshRateTests : IDisposable
{
    private const string Library = "libXrandr.so.2";

    private readonly nint _display = XOpenDisplay(null);
    private readonly nint _root;
    private readonly nint _resources;
    private readonly nint _controller;
    private readonly nint _outputs;
    private readonly Mode _mode;

    public RefreshRateTests()
    {
        _root = XDefaultRootWindow(_display);
        _resources = XRRGetScreenResources(_display, _root);
        // Byte offsets into XRRScreenResources with 8-byte pointers: 24 holds the list of
        // controllers, 40 the outputs, 56 the modes. The first controller is read out, while the
        // outputs stay a pointer to the list, as XRRSetCrtcConfig wants one.
        _controller = Marshal.ReadIntPtr(Marshal.ReadIntPtr(_resources, 24));
        _outputs = Marshal.ReadIntPtr(_resources, 40);
        // A copy, but its Name still points into the resources, so these must outlive AddMode.
        _mode = Marshal.PtrToStructure<Mode>(Marshal.ReadIntPtr(_resources, 56));
        Window.Open("Refresh rate");
        // Raylib would go on hiding windows after a hidden one.
        Raylib.ClearWindowState(ConfigFlags.HiddenWindow);
    }

    [Fact]
    public void FramesFollowTheMonitorWithVerticalSyncAndKeepToTheirCapWithoutIt()
    {
        Assert.InRange(MeasureRate(), 0, 80);

        Use(AddMode(hertz: 120));
        var rate = 0.0;
        // The window may take a while to follow the new mode, so it is measured again until the
        // rate rises or time runs out.
        for (var waited = Stopwatch.StartNew(); rate < 100 && waited.Elapsed < BusyMachine.Timeout;)
            rate = MeasureRate();
        Assert.InRange(rate, 100, 160);

        // The monitor stays at 120 Hz, so only the cap can keep the rate below 80.
        Display.VerticalSync = false;
        Assert.InRange(MeasureRate(), 0, 80);
    }

    public void Dispose()
    {
        Display.VerticalSync = true;
        Window.Close();
        // Must precede the freeing, since Use passes on the resources and the outputs inside them.
        Use(_mode.Id);
        XRRFreeScreenResources(_resources);
        XCloseDisplay(_display);
    }

    /// <returns>Frames a second.</returns>
    private static double MeasureRate()
    {
        const int frames = 10;
        var start = Stopwatch.GetTimestamp();
        for (var i = 0; i < frames; i++)
        {
            Window.Poll();
            Window.Present();
        }
        return frames / Stopwatch.GetElapsedTime(start).TotalSeconds;
    }

    private nint AddMode(uint hertz)
    {
        var mode = _mode;
        mode.LineLength = mode.Width;
        mode.LineCount = mode.Height;
        // The refresh rate is the clock divided by line length times line count. Without blanking,
        // 1280 x 720 at 120 Hz needs 110,592,000.
        mode.Clock = hertz * mode.Width * mode.Height;
        // Its name must differ.
        mode.NameLength--;
        var id = XRRCreateMode(_display, _root, ref mode);
        XRRAddOutputMode(_display, Marshal.ReadIntPtr(_outputs), id);
        return id;
    }

    private void Use(nint mode)
    {
        const ushort upright = 1;
        XRRSetCrtcConfig(_display, _resources, _controller, 0, 0, 0, mode, upright, _outputs, 1);
        // Waits until the display has handled the change.
        XSync(_display, discard: false);
    }

    [DllImport("libX11.so.6")]
    private static extern nint XOpenDisplay(string? name);

    [DllImport("libX11.so.6")]
    private static extern int XCloseDisplay(nint display);

    [DllImport("libX11.so.6")]
    private static extern nint XDefaultRootWindow(nint display);

    [DllImport("libX11.so.6")]
    private static extern int XSync(nint display, bool discard);

    [DllImport(Library)]
    private static extern nint XRRGetScreenResources(nint display, nint window);

    [DllImport(Library)]
    private static extern void XRRFreeScreenResources(nint resources);

    [DllImport(Library)]
    private static extern nint XRRCreateMode(nint display, nint window, ref Mode mode);

    [DllImport(Library)]
    private static extern void XRRAddOutputMode(nint display, nint output, nint mode);

    [DllImport(Library)]
    private static extern int XRRSetCrtcConfig(
        nint display, nint resources, nint controller, nint time, int x, int y, nint mode, ushort rotation, nint outputs, int count);

    /// <summary>What is used here of an XRRModeInfo.</summary>
    [StructLayout(LayoutKind.Explicit, Size = 80)]
    private struct Mode
    {
        [FieldOffset(0)] public nint Id;
        [FieldOffset(8)] public uint Width;
        [FieldOffset(12)] public uint Height;
        [FieldOffset(16)] public nuint Clock;
        [FieldOffset(32)] public uint LineLength;
        [FieldOffset(48)] public uint LineCount;
        [FieldOffset(56)] public nint Name;
        [FieldOffset(64)] public int NameLength;
    }
}
