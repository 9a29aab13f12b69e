using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>The game's only pointer: the mouse with its left button.</summary>
public static class Pointer
{
    /// <summary>How far it has to move with the button held to count as a drag.</summary>
    public const float DragDistance = 10;

    private static readonly PointerEvent Data = new();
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
    private static SceneObject? _clicked;
    private static SceneObject? _dragged;
    private static bool _mayDrag;
    private static Control? _hovered;

    /// <summary>The current press raises no event: it came too soon, or its gesture was cancelled.</summary>
    private static bool _isIgnored;
    private static bool _hadFocus;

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

    internal static void Step(DeviceInput device)
    {
        Data.Movement = device.Pointer - Data.Position;
        Data.Position = device.Pointer;
        Data.HitObject = HitTest.Top(Data.Position);
        ClickDebounce.Step();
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
            ClickDebounce.OnHeld();
            _isIgnored &= device.IsPointerDown;
        }
        else if (device.IsPointerDown)
        {
            _isIgnored = !ClickDebounce.Accepts(Data.HitObject, Data.Position);
        }
        return device.IsPointerDown && !_isIgnored;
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
        ClickDebounce.OnPressed(Data.HitObject, Data.Position);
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
        ClickDebounce.OnReleased();
        SetOwner(null);
        _pressed = null;
        _clicked = null;
        _dragged = null;
        _mayDrag = false;
        End(PointerEventKind.Up, PressListeners);
        if (clicked != null && clicked == FindHandler(PointerEventKind.Click, Data.HitObject))
        {
            ClickDebounce.OnClicked(clicked);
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
