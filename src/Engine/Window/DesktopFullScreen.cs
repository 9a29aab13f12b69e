using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace MonsterFive.Engine;

/// <summary>
/// The full screen that a Linux desktop gives to a window: over its panels, behind whatever the player turns to, and always as large as the
/// screen. Raylib asks for it only along with a resolution of its own, and sets that again after the player has chosen another one.
/// </summary>
internal static unsafe partial class DesktopFullScreen
{
    private const string Library = "libX11.so.6";
    private const int ClientMessage = 33;
    private const nint ToDesktop = 1 << 19 | 1 << 20;
    private const nint FromApplication = 1;
    private const string State = "_NET_WM_STATE";
    private const string FullScreen = "_NET_WM_STATE_FULLSCREEN";

    private static nint Connection => WindowRequirements.Connection;

    /// <summary>Whether the desktop shows the window in this way. Null where nothing manages the windows, or not in this way.</summary>
    public static bool? IsSet =>
        OperatingSystem.IsLinux() && FindWindow() is { } window ? GetNumbers(window, State).Contains(GetAtom(FullScreen)) : null;

    /// <summary>False where nothing manages the windows, or not in this way.</summary>
    public static bool TrySet(bool isFullScreen)
    {
        if (!OperatingSystem.IsLinux() || FindWindow() is not { } window)
            return false;
        // The fields of an XClientMessageEvent, each as wide as a long.
        var message = stackalloc nint[24];
        message[0] = ClientMessage;
        message[4] = window;
        message[5] = GetAtom(State);
        message[6] = 32;
        message[7] = isFullScreen ? 1 : 0;
        message[8] = GetAtom(FullScreen);
        message[10] = FromApplication;
        XSendEvent(Connection, XDefaultRootWindow(Connection), 0, ToDesktop, message);
        // Raylib has a connection of its own, and what it asks for next must come later.
        XSync(Connection, 0);
        return true;
    }

    /// <summary>Raylib does not tell the id of its window, but the desktop lists all windows.</summary>
    private static nint? FindWindow()
    {
        // A window that is closed meanwhile is an error, and would end the process.
        var former = XSetErrorHandler(&Ignore);
        try
        {
            if (!GetNumbers(XDefaultRootWindow(Connection), "_NET_SUPPORTED").Contains(GetAtom(FullScreen)))
                return null;
            foreach (var window in GetNumbers(XDefaultRootWindow(Connection), "_NET_CLIENT_LIST"))
            {
                if (GetNumbers(window, "_NET_WM_PID") is [var process] && process == Environment.ProcessId)
                    return window;
            }
            return null;
        }
        finally
        {
            XSetErrorHandler(former);
        }
    }

    private static nint[] GetNumbers(nint window, string property)
    {
        const int maxLength = 4096;
        nint* values = null;
        XGetWindowProperty(
            Connection, window, GetAtom(property), 0, maxLength, 0, 0, out _, out var bits, out var count, out _, &values);
        if (values == null)
            return [];
        var numbers = bits == 32 ? new ReadOnlySpan<nint>(values, (int)count).ToArray() : [];
        XFree(values);
        return numbers;
    }

    private static nint GetAtom(string name) => XInternAtom(Connection, name, 0);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Ignore(nint display, void* error) => 0;

    [LibraryImport(Library)]
    private static partial nint XDefaultRootWindow(nint display);

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XInternAtom(nint display, string name, int onlyIfExists);

    [LibraryImport(Library)]
    private static partial int XGetWindowProperty(
        nint display, nint window, nint property, nint offset, nint length, int delete, nint wantedType,
        out nint type, out int bits, out nint count, out nint rest, nint** values);

    [LibraryImport(Library)]
    private static partial int XFree(void* data);

    [LibraryImport(Library)]
    private static partial int XSendEvent(nint display, nint window, int propagate, nint mask, void* message);

    [LibraryImport(Library)]
    private static partial int XSync(nint display, int discard);

    [LibraryImport(Library)]
    private static partial delegate* unmanaged[Cdecl]<nint, void*, int> XSetErrorHandler(
        delegate* unmanaged[Cdecl]<nint, void*, int> handler);
}
