/*
 * Checks size, full screen and pointer of a real window under X11, while the test itself plays the
 * part of the desktop. It holds a second connection to the display, through which it sets the
 * resources that programs read at their start and the properties that a window manager would set.
 * The constructor sets the scale before it opens the window, and Dispose takes both back. Changes
 * reach the window as events, so the tests call Settle between a change and the check of its
 * effect.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using MonsterFive.Engine;
using Raylib_cs;

namespace MonsterFive.Play.Tests;

/// <summary>The window on a desktop that shows everything half as large again, as most laptops do.</summary>
public sealed class ScaledDesktopTests : IDisposable
{
    /// <summary>
    /// A null name makes Xlib take the display from the variable DISPLAY.
    /// </summary>
    private readonly nint _display = XOpenDisplay(null);
    /// <summary>
    /// Field initializers run before the constructor's body, so this is the value from before the
    /// window opens. Dispose puts it back.
    /// </summary>
    private readonly (int Width, int Height) _resolution = Display.Resolution;

    public ScaledDesktopTests()
    {
        // This must come before the window opens. 144 dpi is one and a half times the usual 96.
        SetResources("Xft.dpi: 144\n");
        Window.Open("Scaled");
        // Raylib would go on hiding windows after a hidden one.
        Raylib.ClearWindowState(ConfigFlags.HiddenWindow);
    }

    [Fact]
    public void TheWindowLeavesRoomForItsTitleBarAndGetsItsSizeBackAfterAFullScreen()
    {
        // With a desktop 1080 pixels high, the window must stay below 972.
        var desktop = new Vector2(Raylib.GetMonitorWidth(0), Raylib.GetMonitorHeight(0));
        Settle();
        var size = Window.PixelSize;
        Assert.True(size.Y < desktop.Y * 0.9f, "The title bar lies outside");
        Assert.True(size.X > 1280, "The window ignores the desktop's scale");
        CheckPointer();

        Display.FullScreen = true;
        Settle();
        Assert.Equal(desktop, Window.PixelSize);
        Assert.False(Raylib.IsWindowState(ConfigFlags.TopmostWindow), "It hides the window that the player turns to");
        CheckPointer();

        Display.FullScreen = false;
        Settle();
        Assert.Equal(size, Window.PixelSize);
        CheckPointer();
    }

    [Fact]
    public void AFullScreenByTheDesktopsOwnKeyIsKnownAndUndoesNoResize()
    {
        // The resolution is taken once the window is calm. It must survive the full screen, whose
        // size would otherwise pass for one that the player has chosen.
        Settle();
        var resolution = Display.Resolution;
        SetFullScreenOfDesktop([GetAtom("_NET_WM_STATE_FULLSCREEN")]);
        Raylib.SetWindowSize(Raylib.GetMonitorWidth(0), Raylib.GetMonitorHeight(0));
        Settle();
        Assert.True(Display.FullScreen);
        Assert.Equal(resolution, Display.Resolution);

        // An empty state is how a window manager tells that the window has left the full screen.
        SetFullScreenOfDesktop([]);
        Raylib.SetWindowSize(1400, 800);
        Settle();
        Assert.False(Display.FullScreen);
        Assert.Equal(new Vector2(1400, 800), Window.PixelSize);
    }

    [Fact]
    public void AWindowOutsideAllMonitorsComesBackOnlyAfterAFullScreen()
    {
        // On a monitor 1920 pixels wide this is x = 2020, and the window counts as back between 0
        // and 1010. The first check shows that the window is left where it was put, the last that
        // leaving the full screen fetches it.
        var outside = new Vector2(Raylib.GetMonitorWidth(0) + 100, 100);
        Raylib.SetWindowPosition((int)outside.X, (int)outside.Y);
        WaitForMonitorCheck();
        Assert.Equal(outside, Raylib.GetWindowPosition());

        Display.FullScreen = true;
        WaitForMonitorCheck();
        Display.FullScreen = false;
        WaitForMonitorCheck();
        Assert.InRange(Raylib.GetWindowPosition().X, 0, outside.X / 2);
    }

    public void Dispose()
    {
        // The window closes first, then the static settings are restored, since they outlive it
        // and later tests share them.
        Window.Close();
        Display.FullScreen = false;
        Display.Resolution = _resolution;
        SetResources("");
        // Properties of the root window outlast this connection, so a later window would still
        // believe in a window manager.
        XDeleteProperty(_display, XDefaultRootWindow(_display), GetAtom("_NET_SUPPORTED"));
        XCloseDisplay(_display);
    }

    /// <summary>Reads events until the desktop has done all it was asked for.</summary>
    private void Settle()
    {
        // It takes five rounds in a row without a new size, at least 250 ms. After a change the
        // loop's increment makes calm 1, so four more calm rounds follow.
        for (var calm = 0; calm < 5; calm++)
        {
            var size = Window.PixelSize;
            XSync(_display, discard: false);
            Thread.Sleep(50);
            Window.Poll();
            if (size != Window.PixelSize)
                calm = 0;
        }
    }

    /// <summary>The window looks at its monitor once a second.</summary>
    private void WaitForMonitorCheck()
    {
        Thread.Sleep(1000);
        Settle();
    }

    /// <summary>
    /// Moves the pointer by way of the display and compares where the window sees it, which fails
    /// if scale or offset are wrong. A pointer at (483, 274) is exactly 5 away and already fails.
    /// </summary>
    private void CheckPointer()
    {
        using var input = new RealInput();
        input.SendMove(new(480, 270));
        Settle();
        Assert.True(Vector2.Distance(new(480, 270), Window.Input.Pointer) < 5, $"The pointer is at {Window.Input.Pointer}");
    }

    /// <summary>Does what a window manager would do, to every window.</summary>
    private void SetFullScreenOfDesktop(nint[] state)
    {
        var root = XDefaultRootWindow(_display);
        // Xlib allocates the list of the root's children, so it is copied and then released with
        // XFree.
        XQueryTree(_display, root, out _, out _, out var children, out var count);
        var windows = new nint[count];
        Marshal.Copy(children, windows, 0, count);
        XFree(children);
        // The root must name the full screen as supported before the state of a window can count.
        SetNumbers(root, "_NET_SUPPORTED", [GetAtom("_NET_WM_STATE_FULLSCREEN")]);
        SetNumbers(root, "_NET_CLIENT_LIST", windows);
        foreach (var window in windows)
            SetNumbers(window, "_NET_WM_STATE", state);
        XSync(_display, discard: false);
    }

    private void SetNumbers(nint window, string property, nint[] numbers)
    {
        // This is the predefined atom CARDINAL. With 32 bits Xlib expects an array of C longs,
        // which are as wide as nint on 64-bit Linux. Mode 0 replaces the former value.
        const int cardinal = 6;
        XChangeProperty(_display, window, GetAtom(property), cardinal, 32, 0, numbers, numbers.Length);
    }

    /// <summary>
    /// With false the atom is created if nobody has used the name yet.
    /// </summary>
    private nint GetAtom(string name) => XInternAtom(_display, name, false);

    /// <summary>What every program on the display reads at its start.</summary>
    private void SetResources(string text)
    {
        const int resourceManager = 23;
        const int latinText = 31;
        // The length is counted in bytes, so it equals text.Length only as long as the text is
        // plain ASCII.
        XChangeProperty(_display, XDefaultRootWindow(_display), resourceManager, latinText, 8, 0, text, text.Length);
        XSync(_display, discard: false);
    }

    [DllImport("libX11.so.6")]
    private static extern nint XOpenDisplay(string? name);

    [DllImport("libX11.so.6")]
    private static extern int XCloseDisplay(nint display);

    [DllImport("libX11.so.6")]
    private static extern nint XDefaultRootWindow(nint display);

    /// <summary>
    /// Waits until the server has handled the requests sent so far. The bool is passed as four
    /// bytes, like Xlib's Bool.
    /// </summary>
    [DllImport("libX11.so.6")]
    private static extern int XSync(nint display, bool discard);

    /// <summary>
    /// Two overloads share one native function: this one passes text in units of 8 bits, the next
    /// one numbers in units of 32.
    /// </summary>
    [DllImport("libX11.so.6")]
    private static extern int XChangeProperty(
        nint display, nint window, nint property, nint type, int bits, int mode, string data, int length);

    [DllImport("libX11.so.6")]
    private static extern int XChangeProperty(
        nint display, nint window, nint property, nint type, int bits, int mode, nint[] data, int length);

    [DllImport("libX11.so.6")]
    private static extern int XDeleteProperty(nint display, nint window, nint property);

    [DllImport("libX11.so.6")]
    private static extern nint XInternAtom(nint display, string name, bool onlyIfExists);

    [DllImport("libX11.so.6")]
    private static extern int XQueryTree(nint display, nint window, out nint root, out nint parent, out nint children, out int count);

    [DllImport("libX11.so.6")]
    private static extern int XFree(nint data);
}
