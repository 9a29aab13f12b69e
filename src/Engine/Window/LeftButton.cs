using Raylib_cs;

namespace MonsterFive.Engine;

/// <summary>
/// The left mouse button. Raylib keeps only its last state, which loses a click that begins and ends between two frames, such as a
/// touchpad's tap. But it keeps that state twice, for mouse and touch, and every event of the button writes both. So they are made
/// to differ before each poll: if they are equal afterwards, the button was used.
/// </summary>
internal static class LeftButton
{
    /// <summary>Raylib's number for "mouse button down" among its automation events.</summary>
    private const uint ButtonDown = 6;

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
    }
}
