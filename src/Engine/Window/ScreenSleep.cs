using System.Runtime.InteropServices;

namespace MonsterFive.Engine;

/// <summary>Keeps the screen from going to sleep while somebody only watches.</summary>
internal static partial class ScreenSleep
{
    private const uint Continuous = 0x80000000;
    private const uint DisplayRequired = 2;

    private static nint _display;
    private static bool _isAllowed = true;

    public static void Allow(bool allowed)
    {
        // The display counts how often it was told to stay on.
        if (allowed == _isAllowed)
            return;
        _isAllowed = allowed;
        try
        {
            if (OperatingSystem.IsWindows())
                SetThreadExecutionState(allowed ? Continuous : Continuous | DisplayRequired);
            else if (OperatingSystem.IsLinux())
                AllowOnX11(allowed);
        }
        catch (DllNotFoundException)
        {
            // Without the library the desktop's own setting holds.
        }
    }

    private static void AllowOnX11(bool allowed)
    {
        if (_display == 0)
            _display = XOpenDisplay(0);
        if (_display == 0)
            return;
        XScreenSaverSuspend(_display, allowed ? 0 : 1);
        XFlush(_display);
    }

    [LibraryImport("kernel32.dll")]
    private static partial uint SetThreadExecutionState(uint state);

    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport("libX11.so.6")]
    private static partial int XFlush(nint display);

    [LibraryImport("libXss.so.1")]
    private static partial void XScreenSaverSuspend(nint display, int suspend);
}
