using System.Diagnostics;
using System.Numerics;
using System.Runtime.InteropServices;
using MonsterFive.Engine;
using Raylib_cs;

namespace MonsterFive.Play.Tests;

/// <summary>The window on a desktop that shows everything half as large again, as most laptops do.</summary>
public sealed class ScaledDesktopTests : IDisposable
{
    private readonly nint _display = XOpenDisplay(null);
    private readonly (int Width, int Height) _resolution = Display.Resolution;

    public ScaledDesktopTests()
    {
        SetResources("Xft.dpi: 144\n");
        Window.Open("Scaled");
        // Raylib would go on hiding windows after a hidden one.
        Raylib.ClearWindowState(ConfigFlags.HiddenWindow);
    }

    [Fact]
    public void TheWindowLeavesRoomForItsTitleBarAndGetsItsSizeBackAfterAFullScreen()
    {
        var desktop = new Vector2(Raylib.GetMonitorWidth(0), Raylib.GetMonitorHeight(0));
        WaitFor(() => Window.PixelSize.Y < desktop.Y * 0.9f);
        var size = Window.PixelSize;
        Assert.True(size.X > 1280, "The window ignores the desktop's scale");

        Display.FullScreen = true;
        WaitFor(() => Window.PixelSize == desktop);
        Display.FullScreen = false;
        WaitFor(() => Vector2.Distance(Window.PixelSize, size) < 3);
    }

    public void Dispose()
    {
        Window.Close();
        Display.FullScreen = false;
        Display.Resolution = _resolution;
        SetResources("");
        XCloseDisplay(_display);
    }

    private static void WaitFor(Func<bool> isReached)
    {
        for (var waited = Stopwatch.StartNew(); !isReached(); Window.Poll())
            Assert.True(waited.Elapsed < BusyMachine.Timeout, $"The window has {Window.PixelSize} pixels");
    }

    /// <summary>What every program on the display reads at its start.</summary>
    private void SetResources(string text)
    {
        const int resourceManager = 23;
        const int latinText = 31;
        XChangeProperty(_display, XDefaultRootWindow(_display), resourceManager, latinText, 8, 0, text, text.Length);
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

    [DllImport("libX11.so.6")]
    private static extern int XChangeProperty(
        nint display, nint window, nint property, nint type, int bits, int mode, string data, int length);
}
