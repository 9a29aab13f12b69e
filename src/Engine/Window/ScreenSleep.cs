using System.Runtime.InteropServices;

namespace MonsterFive.Engine;

/// <summary>Keeps the screen from going to sleep while somebody only watches.</summary>
internal static partial class ScreenSleep
{
    private const uint Continuous = 0x80000000;
    private const uint DisplayRequired = 2;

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
            {
                DesktopScreenSaver.Allow(allowed);
                AllowOnX11(allowed);
            }
        }
        catch (DllNotFoundException)
        {
            // Without the library the desktop's own setting holds.
        }
    }

    private static void AllowOnX11(bool allowed)
    {
        // Xwayland has no screen saver, and Xlib would complain in the terminal.
        if (XScreenSaverQueryExtension(WindowRequirements.Connection, out _, out _) == 0)
            return;
        XScreenSaverSuspend(WindowRequirements.Connection, allowed ? 0 : 1);
        XFlush(WindowRequirements.Connection);
    }

    [LibraryImport("kernel32.dll")]
    private static partial uint SetThreadExecutionState(uint state);

    [LibraryImport("libX11.so.6")]
    private static partial int XFlush(nint display);

    [LibraryImport("libXss.so.1")]
    private static partial int XScreenSaverQueryExtension(nint display, out int firstEvent, out int firstError);

    [LibraryImport("libXss.so.1")]
    private static partial void XScreenSaverSuspend(nint display, int suspend);
}
