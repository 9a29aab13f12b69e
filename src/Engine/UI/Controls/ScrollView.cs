using System.Collections;
using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>
/// Scrolls its content in a viewport: by dragging, flinging, the wheel or code. Beyond its ends the content is elastic and springs back.
/// </summary>
public class ScrollView : UIComponent, IBeginDragHandler, IDragHandler, IEndDragHandler, IScrollHandler
{
    /// <summary>Pixels for a notch of the wheel.</summary>
    private const float NotchLength = 120;

    /// <summary>The share of a fling's speed that is left after a second.</summary>
    private const float SpeedKept = 0.135f;

    /// <summary>How fast the content springs back or follows the wheel: shares of the distance a second.</summary>
    private const float Pull = 14;

    /// <summary>How fast a fling's speed follows the hand: shares of the difference a second.</summary>
    private const float SpeedPull = 42;

    private const float Slowest = 5;

    private Vector2 _speed;
    private Vector2 _wheelDistance;
    private Vector2 _dragStart;
    private Vector2 _grabbed;
    private Vector2 _lastPosition;
    private bool _isDragged;
    private Routine? _slide;
    private (Vector2 Position, Vector2 Size, Vector2 ViewSize) _announced;

    /// <summary>With the new <see cref="NormalizedPosition"/>. Code may raise it too.</summary>
    public GameEvent<Vector2> ValueChanged { get; } = new();

    /// <summary>Where the content is visible. Null for this object.</summary>
    public UIObject? Viewport { get; set; }

    public UIObject? Content { get; set; }

    public bool Horizontal { get; set; }

    public bool Vertical { get; set; } = true;

    /// <summary>
    /// Left is 0, the top 1. Setting it moves the content before the call returns; one that is no longer than the view stays.
    /// </summary>
    public Vector2 NormalizedPosition
    {
        get => new(Get(0), Get(1));
        set
        {
            Set(0, value.X);
            Set(1, value.Y);
        }
    }

    public float HorizontalNormalizedPosition { get => Get(0); set => Set(0, value); }

    public float VerticalNormalizedPosition { get => Get(1); set => Set(1, value); }

    /// <summary>Whether some of the content is out of view.</summary>
    public bool CanScroll => (Horizontal && IsLongerThanView(0)) || (Vertical && IsLongerThanView(1));

    /// <summary>Whether a routine of <see cref="Slide"/> still moves the content.</summary>
    public bool IsSliding => _slide is { IsDone: false };

    private UIObject View => Viewport ?? Object;

    /// <summary>Runs a routine that moves the content. It ends a fling; a press on the view and the wheel end it.</summary>
    public void Slide(IEnumerator motion)
    {
        StopMoving();
        _wheelDistance = Vector2.Zero;
        _slide = StartRoutine(motion);
    }

    public void OnBeginDrag(PointerEvent data)
    {
        if (Content == null)
            return;
        _isDragged = true;
        _speed = Vector2.Zero;
        _wheelDistance = Vector2.Zero;
        _grabbed = View.ToLocalPoint(data.Position);
        _dragStart = Content.AnchoredPosition;
        _lastPosition = _dragStart;
    }

    public void OnDrag(PointerEvent data)
    {
        if (Content == null || !_isDragged)
            return;
        var wanted = _dragStart + View.ToLocalPoint(data.Position) - _grabbed;
        var step = Restrict(wanted - Content.AnchoredPosition);
        // Beyond the end, the further the drag the less the content follows.
        var beyond = GetCorrection(step);
        var viewSize = View.InnerRect.Size;
        for (var axis = 0; axis < 2; axis++)
        {
            if (beyond[axis] != 0)
                step[axis] += beyond[axis] - MathF.CopySign(Soften(Math.Abs(beyond[axis]), viewSize[axis]), beyond[axis]);
        }
        Content.AnchoredPosition += step;
    }

    public void OnEndDrag(PointerEvent data) => _isDragged = false;

    public void OnScroll(PointerEvent data)
    {
        if (Content == null)
            return;
        StopMoving();
        var wheel = data.Wheel;
        if (!Vertical && wheel.X == 0)
            wheel = new(-wheel.Y, 0);
        _wheelDistance += Restrict(new(-wheel.X, -wheel.Y)) * NotchLength;
        // Notches beyond the end must not count later.
        _wheelDistance += GetCorrection(_wheelDistance);
    }

    protected override void OnDisable()
    {
        _speed = Vector2.Zero;
        _wheelDistance = Vector2.Zero;
    }

    protected override void OnStep()
    {
        if (Content == null)
            return;
        if (Pointer.WasPressed && Pointer.IsOver(Object))
            StopMoving();
        if (_isDragged)
        {
            MeasureSpeed();
            return;
        }
        var seconds = Clock.FrameTime;
        var share = 1 - MathF.Exp(-Pull * Clock.FrameTime);
        var step = Restrict(_speed) * seconds + _wheelDistance * share;
        _wheelDistance = _wheelDistance.LengthSquared() < 0.25f ? Vector2.Zero : _wheelDistance * (1 - share);
        _speed = _speed.Length() < Slowest ? Vector2.Zero : _speed * MathF.Pow(SpeedKept, seconds);
        var back = GetCorrection(step);
        for (var axis = 0; axis < 2; axis++)
        {
            if (back[axis] == 0)
                continue;
            _speed[axis] = 0;
            step[axis] += Math.Abs(back[axis]) < 0.5f ? back[axis] : back[axis] * share;
        }
        if (step != Vector2.Zero)
            Content.AnchoredPosition += step;
    }

    protected override void OnLateStep()
    {
        if (Content == null)
            return;
        var now = (Content.AnchoredPosition, Content.Size, View.InnerRect.Size);
        if (now == _announced)
            return;
        var isFirst = _announced == default;
        _announced = now;
        if (!isFirst)
            ValueChanged.Raise(NormalizedPosition);
    }

    /// <summary>Ends a fling or a slide.</summary>
    private void StopMoving()
    {
        _speed = Vector2.Zero;
        StopRoutine(_slide);
    }

    /// <summary>In every frame of a drag, so that a pointer that rests before the release flings nothing.</summary>
    private void MeasureSpeed()
    {
        if (Clock.FrameTime > 0)
        {
            var share = 1 - MathF.Exp(-SpeedPull * Clock.FrameTime);
            _speed = Vector2.Lerp(_speed, (Content!.AnchoredPosition - _lastPosition) / Clock.FrameTime, share);
        }
        _lastPosition = Content!.AnchoredPosition;
    }

    /// <summary>The content's rectangle as the view sees it, from the view's lower left.</summary>
    private (Vector2 Min, Vector2 Size, Vector2 ViewSize) Measure()
    {
        var viewSize = View.InnerRect;
        var rect = Content!.LocalRect;
        var one = View.ToLocalPoint(Content.ToScreenPoint(rect.Min));
        var other = View.ToLocalPoint(Content.ToScreenPoint(rect.Max));
        return (one - viewSize.Min, other - one, viewSize.Size);
    }

    private bool IsLongerThanView(int axis)
    {
        if (Content == null)
            return false;
        var (_, size, viewSize) = Measure();
        return size[axis] - viewSize[axis] > 0.01f;
    }

    private float Get(int axis)
    {
        if (Content == null)
            return axis;
        var (min, size, viewSize) = Measure();
        var hidden = size[axis] - viewSize[axis];
        return hidden <= 0.01f ? axis : -min[axis] / hidden;
    }

    private void Set(int axis, float value)
    {
        if (Content == null)
            return;
        _speed[axis] = 0;
        _wheelDistance[axis] = 0;
        var (min, size, viewSize) = Measure();
        var hidden = size[axis] - viewSize[axis];
        if (hidden <= 0.01f)
            return;
        var position = Content.AnchoredPosition;
        position[axis] -= min[axis] + value * hidden;
        Content.AnchoredPosition = position;
    }

    /// <summary>The correction that brings the content, after a step, back between its ends.</summary>
    private Vector2 GetCorrection(Vector2 step)
    {
        var (min, size, viewSize) = Measure();
        var back = Vector2.Zero;
        for (var axis = 0; axis < 2; axis++)
        {
            var start = min[axis] + step[axis];
            var end = min[axis] + step[axis] + size[axis];
            // What is shorter than the view stays at the top or left.
            if (size[axis] <= viewSize[axis])
                back[axis] = axis == 0 ? -start : viewSize[axis] - end;
            else if (start > 0)
                back[axis] = -start;
            else if (end < viewSize[axis])
                back[axis] = viewSize[axis] - end;
        }
        return Restrict(back);
    }

    private Vector2 Restrict(Vector2 step) => new(Horizontal ? step.X : 0, Vertical ? step.Y : 0);

    private static float Soften(float distance, float viewSize) =>
        viewSize <= 0 ? 0 : (1 - 1 / (distance * 0.55f / viewSize + 1)) * viewSize;
}
