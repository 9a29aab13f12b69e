using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>
/// Judges which presses come too soon: those of a row of fast clicks whose first has just changed what lies under the pointer, and those
/// on a window that has just opened by itself. The <see cref="Pointer"/> raises no event for them.
/// </summary>
public static class ClickDebounce
{
    /// <summary>
    /// Seconds after a click that opened or closed something in which a further press at the same place only repeats it. For as
    /// long after a window has opened by itself, a press on it was meant for what lay there before.
    /// </summary>
    public const double RepeatTime = 0.4;

    /// <summary>How far apart two clicks may be to count as at the same place.</summary>
    private const float RepeatDistance = 50;

    /// <summary>Where the last press was that has raised events.</summary>
    private static Vector2 _pressPosition = new(float.NaN);

    /// <summary>The window or page that it hit.</summary>
    private static UIObject? _pressedCanvas;
    private static double _releaseTime = double.NegativeInfinity;

    /// <summary>When the button was last held or released, in an ignored press too.</summary>
    private static double _heldTime = double.NegativeInfinity;

    /// <summary>The window that has intercepted the last press, and when it began to. None if that press was for what it hit.</summary>
    private static (IOpenable Window, double Start)? _interception;

    /// <summary>A click of the present row has reached a button that pays.</summary>
    private static bool _hasPaid;

    /// <summary>
    /// Whether a press there does nothing, since it comes too soon. A window that has opened by itself has intercepted it, or it would only
    /// repeat the click that has just opened or closed what lies there, or closed what lay above it, as the second half of a double click
    /// does. The time does not begin anew with it, or who goes on clicking would never be heard again. Only a second payment has to wait
    /// until the row of clicks ends.
    /// </summary>
    public static bool IsTooSoon(UIObject? hit, Vector2 point)
    {
        if (hit?.GetInParents<IOpenable>() is { IsClosing: true } || FindInterceptor(hit) != null)
            return true;
        if (!IsAtSamePlace(point))
            return false;
        var target = Pointer.FindHandler(PointerEventKind.Click, hit);
        if (_hasPaid && IsInRow(point) && target?.Get<Button>() is { Pays: true })
            return true;
        var openingTime = GetOpeningTime(target ?? hit);
        var closingTime = _pressedCanvas is { IsDestroyed: false, IsShown: false } ? _releaseTime : double.NegativeInfinity;
        return IsSoonAfter(Math.Max(openingTime, closingTime));
    }

    /// <summary>
    /// Whether a press that is heard in this frame may have followed a moment within <see cref="RepeatTime"/>. It may be as old as the
    /// beginning of the last frame.
    /// </summary>
    public static bool IsSoonAfter(double gameTime) => Clock.GameTime - Clock.FrameTime - gameTime < RepeatTime;

    internal static void Step()
    {
        // They would keep their whole scene in memory.
        if (_pressedCanvas is { IsDestroyed: true })
            _pressedCanvas = null;
        if (_interception?.Window is Component { IsDestroyed: true })
            _interception = null;
        if (_interception is var (interceptor, _) && IsAway(interceptor))
            _interception = null;
    }

    /// <summary>Judges a press that begins in this frame.</summary>
    internal static bool Accepts(UIObject? hit, Vector2 point)
    {
        _hasPaid &= IsInRow(point);
        var isAccepted = !IsTooSoon(hit, point);
        NoteInterception(FindInterceptor(hit));
        return isAccepted;
    }

    /// <summary>The button is still down, or has just been released. An ignored press counts too.</summary>
    internal static void OnHeld() => _heldTime = Clock.GameTime;

    internal static void OnPressed(UIObject? hit, Vector2 point)
    {
        _pressPosition = point;
        _pressedCanvas = hit?.GetInParents<Canvas>()?.Object;
    }

    internal static void OnReleased() => _releaseTime = Clock.GameTime;

    internal static void OnClicked(SceneObject item) => _hasPaid |= item.Get<Button>() is { Pays: true, IsUsable: true };

    /// <summary>
    /// The window around an object if it has just opened by itself. Who goes on clicking is heard after <see cref="RepeatTime"/>, even if it
    /// closes and opens again and again. Once it <see cref="IsAway"/>, the next time is as the first.
    /// </summary>
    private static IOpenable? FindInterceptor(UIObject? hit)
    {
        if (hit?.GetInParents<IOpenable>() is not { HasOpenedByItself: true } window || !IsSoonAfter(window.OpeningTime))
            return null;
        var isOver = _interception is var (former, start) && former == window && !IsSoonAfter(start);
        return isOver ? null : window;
    }

    private static void NoteInterception(IOpenable? window)
    {
        if (window == null)
            _interception = null;
        else if (window != _interception?.Window)
            _interception = (window, Clock.GameTime);
    }

    /// <summary>Whether a window has been closed for so long that further clicks are not meant for it.</summary>
    private static bool IsAway(IOpenable window) => window.ClosingTime > window.OpeningTime && !IsSoonAfter(window.ClosingTime);

    private static bool IsAtSamePlace(Vector2 point) => Vector2.Distance(point, _pressPosition) < RepeatDistance;

    /// <summary>Whether a press there would follow the last one without a pause.</summary>
    private static bool IsInRow(Vector2 point) => IsAtSamePlace(point) && IsSoonAfter(_heldTime);

    /// <summary>When the window around an object was opened by a click, or has changed to the page with the object.</summary>
    private static double GetOpeningTime(SceneObject? item)
    {
        var time = double.NegativeInfinity;
        for (var place = item; place != null; place = place.Parent)
        {
            time = Math.Max(time, place.ActivationTime);
            if (place.Get<IOpenable>() is { } window)
                return window.HasOpenedByItself ? time : Math.Max(time, window.OpeningTime);
        }
        return double.NegativeInfinity;
    }
}
