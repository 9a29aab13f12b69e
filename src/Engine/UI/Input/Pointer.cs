using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>The game's only pointer: the mouse with its left button.</summary>
public static class Pointer
{
    /// <summary>How far it has to move with the button held to count as a drag.</summary>
    public const float DragDistance = 10;

    /// <summary>
    /// Seconds after a click that opened or closed something in which a further press at the same place only repeats it. For as
    /// long after a window has opened by itself, a press on it was meant for what lay there before.
    /// </summary>
    public const double RepeatTime = 0.4;

    /// <summary>How far apart two clicks may be to count as at the same place.</summary>
    private const float RepeatDistance = 50;

    private static readonly PointerEvent Data = new() { PressPosition = new(float.NaN) };
    private static readonly List<Component> Handlers = [];

    /// <summary>
    /// Who hears the end of the press: the handlers that were enabled when it began, also if hidden, switched off or destroyed since.
    /// </summary>
    private static readonly List<Component> PressListeners = [];

    /// <summary>Likewise for the drag.</summary>
    private static readonly List<Component> DragListeners = [];

    /// <summary>What the gesture began on, or the list that has taken it over. The gesture ends with it.</summary>
    private static SceneObject? _owner;

    /// <summary>Its parent when the gesture began. A lifted object has another one meanwhile.</summary>
    private static SceneObject? _ownerParent;
    private static SceneObject? _pressed;

    /// <summary>The window or page that the last press hit.</summary>
    private static UIObject? _pressedCanvas;
    private static SceneObject? _clicked;
    private static SceneObject? _dragged;
    private static bool _mayDrag;
    private static Control? _hovered;

    /// <summary>The current press raises no event: it is a repetition, or its gesture was cancelled.</summary>
    private static bool _isIgnored;
    private static bool _hadFocus;
    private static double _releaseTime = double.NegativeInfinity;

    /// <summary>When the button was last held or released, in an ignored press too.</summary>
    private static double _heldTime = double.NegativeInfinity;

    /// <summary>The window that has intercepted the last press, and when it began to. None if that press was for what it hit.</summary>
    private static (IOpenable Window, double Start)? _interception;

    /// <summary>A click of the present row has reached a button that pays.</summary>
    private static bool _hasPaid;

    public static Vector2 Position => Data.Position;

    public static bool IsDown { get; private set; }

    /// <summary>In this frame, wherever it is.</summary>
    public static bool WasPressed { get; private set; }

    /// <summary>Likewise, also if the press has raised no event or its gesture was cancelled.</summary>
    public static bool WasReleased { get; private set; }

    /// <summary>The topmost object under it.</summary>
    public static UIObject? HitObject => Data.HitObject.IsNullOrDestroyed() ? null : Data.HitObject;

    /// <summary>Whether it is over an object or something that belongs to it.</summary>
    public static bool IsOver(SceneObject item) => HitObject?.IsWithin(item) == true;

    /// <summary>Sends an event to the nearest object, from the given one upwards, that handles its kind.</summary>
    /// <returns>The object that got it.</returns>
    public static SceneObject? Send(PointerEventKind kind, SceneObject? from, PointerEvent? data = null)
    {
        var target = FindHandler(kind, from);
        if (target != null)
            Deliver(kind, target, data ?? new PointerEvent());
        return target;
    }

    /// <summary>The nearest object, from the given one upwards, with an enabled handler of a kind.</summary>
    public static SceneObject? FindHandler(PointerEventKind kind, SceneObject? from)
    {
        for (var place = from; place != null; place = place.Parent)
        {
            for (var i = 0; i < place.Components.Count; i++)
            {
                if (Handles(place.Components[i], kind))
                    return place;
            }
        }
        return null;
    }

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
        var target = FindHandler(PointerEventKind.Click, hit);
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

    internal static void Step(DeviceInput device)
    {
        Data.Movement = device.Pointer - Data.Position;
        Data.Position = device.Pointer;
        Data.HitObject = HitTest.Top(Data.Position);
        // They would keep their whole scene in memory.
        if (_pressedCanvas is { IsDestroyed: true })
            _pressedCanvas = null;
        if (_interception?.Window is Component { IsDestroyed: true })
            _interception = null;
        if (_interception is var (interceptor, _) && IsAway(interceptor))
            _interception = null;
        var hasLostFocus = _hadFocus && !device.HasFocus;
        _hadFocus = device.HasFocus;
        if (IsDown && (hasLostFocus || IsGone(_owner) || IsGone(_ownerParent)))
            Cancel();
        WasReleased = (IsDown || _isIgnored) && !device.IsPointerDown;
        var isDown = IsHeld(device);
        var isGestureOver = !isDown && IsDown;
        WasPressed = isDown && !IsDown;
        IsDown = isDown;
        Hover();
        if (WasPressed)
            Press();
        else if (Data.Movement != Vector2.Zero && (IsDown || isGestureOver))
            Move();
        if (isGestureOver)
            EndGesture(_clicked);
        Data.Wheel = device.Wheel;
        if (Data.Wheel != Vector2.Zero)
            Send(PointerEventKind.Scroll, Data.HitObject, Data);
    }

    private static bool IsHeld(DeviceInput device)
    {
        if (IsDown || _isIgnored)
        {
            _heldTime = Clock.GameTime;
            _isIgnored &= device.IsPointerDown;
        }
        else if (device.IsPointerDown)
        {
            _hasPaid &= IsInRow(Data.Position);
            _isIgnored = IsTooSoon(Data.HitObject, Data.Position);
            NoteInterception(FindInterceptor(Data.HitObject));
        }
        return device.IsPointerDown && !_isIgnored;
    }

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

    private static bool IsAtSamePlace(Vector2 point) => Vector2.Distance(point, Data.PressPosition) < RepeatDistance;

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

    private static void Hover()
    {
        var control = Data.HitObject?.GetInParents<Control>();
        if (control == _hovered)
            return;
        if (_hovered != null)
            _hovered.IsHovered = false;
        _hovered = control;
        if (control != null)
            control.IsHovered = true;
    }

    /// <summary>Whether it is hidden or destroyed, or its window is closing.</summary>
    private static bool IsGone(SceneObject? item) =>
        item is UIObject { IsShown: false } || item?.GetInParents<IOpenable>() is { IsClosing: true };

    private static void SetOwner(SceneObject? item)
    {
        _owner = item;
        _ownerParent = item?.Parent;
    }

    private static void Press()
    {
        Data.PressPosition = Data.Position;
        Data.PressedObject = Data.HitObject;
        _pressedCanvas = Data.HitObject?.GetInParents<Canvas>()?.Object;
        _clicked = FindHandler(PointerEventKind.Click, Data.HitObject);
        _pressed = FindHandler(PointerEventKind.Down, Data.HitObject) ?? _clicked;
        _dragged = null;
        _mayDrag = true;
        SetOwner(_pressed ?? Data.HitObject);
        if (_pressed == null)
            return;
        AddHandlers(PointerEventKind.Up, _pressed, PressListeners);
        Deliver(PointerEventKind.Down, _pressed, Data);
    }

    private static void Move()
    {
        if (_mayDrag && !Data.IsNearPress)
            BeginDrag();
        if (_dragged != null)
            Deliver(PointerEventKind.Drag, _dragged, Data);
    }

    private static void BeginDrag()
    {
        _mayDrag = false;
        _dragged = FindHandler(PointerEventKind.Drag, Data.PressedObject);
        if (_dragged == null)
            return;
        SetOwner(_dragged);
        AddHandlers(PointerEventKind.EndDrag, _dragged, DragListeners);
        Deliver(PointerEventKind.BeginDrag, _dragged, Data);
        if (_dragged == _pressed)
            return;
        // Something else took the gesture over, a list for instance, so the button is released.
        End(PointerEventKind.Up, PressListeners);
        _pressed = null;
        _clicked = null;
    }

    /// <summary>Ends the gesture without click and drop. Nothing happens then until the button is pressed anew.</summary>
    private static void Cancel()
    {
        IsDown = false;
        _isIgnored = true;
        Data.IsCancelled = true;
        EndGesture(clicked: null);
        Data.IsCancelled = false;
    }

    private static void EndGesture(SceneObject? clicked)
    {
        _releaseTime = Clock.GameTime;
        SetOwner(null);
        _pressed = null;
        _clicked = null;
        _dragged = null;
        _mayDrag = false;
        End(PointerEventKind.Up, PressListeners);
        if (clicked != null && clicked == FindHandler(PointerEventKind.Click, Data.HitObject))
        {
            _hasPaid |= clicked.Get<Button>() is { Pays: true, IsUsable: true };
            Deliver(PointerEventKind.Click, clicked, Data);
        }
        End(PointerEventKind.EndDrag, DragListeners);
        Data.PressedObject = null;
    }

    private static void End(PointerEventKind kind, List<Component> listeners)
    {
        var first = Handlers.Count;
        Handlers.AddRange(listeners);
        listeners.Clear();
        CallHandlers(first, kind, Data);
    }

    /// <summary>Calls every handler on the object that is enabled now, even if another one switches it off meanwhile.</summary>
    private static void Deliver(PointerEventKind kind, SceneObject target, PointerEvent data)
    {
        var first = Handlers.Count;
        AddHandlers(kind, target, Handlers);
        CallHandlers(first, kind, data);
    }

    private static void AddHandlers(PointerEventKind kind, SceneObject target, List<Component> handlers)
    {
        for (var i = 0; i < target.Components.Count; i++)
        {
            if (Handles(target.Components[i], kind))
                handlers.Add(target.Components[i]);
        }
    }

    /// <summary>Calls the handlers from the given one on. They may send events of their own, which use the list behind these.</summary>
    private static void CallHandlers(int first, PointerEventKind kind, PointerEvent data)
    {
        var end = Handlers.Count;
        for (var i = first; i < end; i++)
        {
            try
            {
                Call(kind, Handlers[i], data);
            }
            catch (Exception exception)
            {
                Log.Exception(exception, Handlers[i]);
            }
        }
        Handlers.RemoveRange(first, end - first);
    }

    private static void Call(PointerEventKind kind, Component handler, PointerEvent data)
    {
        switch (kind)
        {
            case PointerEventKind.Down:
                ((IPointerDownHandler)handler).OnPointerDown(data);
                break;
            case PointerEventKind.Up:
                ((IPointerUpHandler)handler).OnPointerUp(data);
                break;
            case PointerEventKind.Click:
                ((IPointerClickHandler)handler).OnPointerClick(data);
                break;
            case PointerEventKind.BeginDrag:
                ((IBeginDragHandler)handler).OnBeginDrag(data);
                break;
            case PointerEventKind.Drag:
                ((IDragHandler)handler).OnDrag(data);
                break;
            case PointerEventKind.EndDrag:
                ((IEndDragHandler)handler).OnEndDrag(data);
                break;
            case PointerEventKind.Scroll:
                ((IScrollHandler)handler).OnScroll(data);
                break;
        }
    }

    internal static bool Handles(Component component, PointerEventKind kind) => component.IsActiveAndEnabled
        && (component is not EventTrigger trigger || trigger.Has(kind))
        && kind switch
        {
            PointerEventKind.Down => component is IPointerDownHandler,
            PointerEventKind.Up => component is IPointerUpHandler,
            PointerEventKind.Click => component is IPointerClickHandler,
            PointerEventKind.BeginDrag => component is IBeginDragHandler,
            PointerEventKind.Drag => component is IDragHandler,
            PointerEventKind.EndDrag => component is IEndDragHandler,
            _ => component is IScrollHandler,
        };
}
