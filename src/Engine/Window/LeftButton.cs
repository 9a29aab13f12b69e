using System.Runtime.InteropServices;
using Raylib_cs;

namespace MonsterFive.Engine;

/// <summary>
/// The left mouse button. Raylib keeps only its last state, which loses a click that begins and ends between two frames, such as a
/// touchpad's tap. But it keeps that state twice, for mouse and touch, and every event of the button writes both. So they are made
/// to differ before each poll: if they are equal afterwards, the button was used.
/// </summary>
internal static partial class LeftButton
{
    /// <summary>Raylib's number for "mouse button down" among its automation events.</summary>
    private const uint ButtonDown = 6;

    private const string Library = "libX11.so.6";

    /// <summary>The left button's bit among those of the X server.</summary>
    private const uint LeftBit = 1 << 8;

    /// <summary>Raylib lets go of the button when the window loses the focus. The real release comes later, and is no click.</summary>
    private static bool _isReleaseDue;

    /// <summary>Also for one frame after a click that was shorter.</summary>
    public static bool IsDown { get; private set; }

    /// <summary>Such a click, which is over already.</summary>
    public static bool IsClickOver { get; private set; }

    public static void BeforePoll()
    {
        if (!IsDown)
            Raylib.PlayAutomationEvent(new() { Type = ButtonDown });
    }

    public static void AfterPoll(bool hasLostFocus)
    {
        // Raylib says "down" if either of its two states is, and likewise "up".
        bool isAnyDown = Raylib.IsMouseButtonDown(MouseButton.Left);
        bool isAnyUp = Raylib.IsMouseButtonUp(MouseButton.Left);
        IsClickOver = !IsDown && !isAnyDown && !_isReleaseDue && !hasLostFocus;
        IsDown = !isAnyUp || IsClickOver;
        // A new press tells that the release has got lost.
        if (!isAnyUp)
            _isReleaseDue = false;
        else if (Raylib.IsMouseButtonReleased(MouseButton.Left))
            _isReleaseDue = hasLostFocus;
        // A minimised window is not told of the release, unless it is shown again before that.
        if (_isReleaseDue && Raylib.IsWindowMinimized())
            _isReleaseDue = IsHeldAnywhere();
    }

    /// <summary>Whether the player still holds it, whatever window is below it.</summary>
    private static bool IsHeldAnywhere()
    {
        // Other systems are not asked, and their release stays due.
        if (!OperatingSystem.IsLinux())
            return true;
        var connection = WindowRequirements.Connection;
        XQueryPointer(connection, XDefaultRootWindow(connection), out _, out _, out _, out _, out _, out _, out var buttons);
        return (buttons & LeftBit) != 0;
    }

    [LibraryImport(Library)]
    private static partial nint XDefaultRootWindow(nint display);

    [LibraryImport(Library)]
    private static partial int XQueryPointer(
        nint display, nint window, out nint root, out nint child, out int rootX, out int rootY, out int x, out int y, out uint buttons);
}
