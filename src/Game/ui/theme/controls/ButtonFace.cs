using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// The look of a button. It is drawn on a child, which grows below the pointer and goes down when pressed, while the button itself
/// keeps its place.
/// </summary>
public sealed partial class ButtonFace : UIComponent
{
    /// <summary>Label and icons stand in the middle of what lies above the lip.</summary>
    internal const float Lip = 7;

    private const float PressTime = 0.06f;
    private const float ReleaseTime = 0.18f;
    private const float PressDepth = 6;
    private const float HoverScale = 1.03f;

    private static readonly Color LockedTint = Color.Hex("C9C0F2");

    private UIObject _front;
    private UIObject? _spinner;
    private UIObject? _padlock;
    private double _waitingSince;

    /// <summary>Follows <see cref="IsWaiting"/> late, and not while the window closes.</summary>
    private bool _showsWaiting;

    /// <summary>The button's state has changed, and is not shown yet.</summary>
    private bool _isLookOld;

    /// <summary>Its colours; another one may be set at any time.</summary>
    public required ButtonStyle Style
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    /// <summary>Label and icons.</summary>
    public required UIObject Content { get; init; }

    /// <summary>Tabs grow out of an edge and stay where they are.</summary>
    public bool IsTab { get; init; }

    /// <summary>Joins a chosen tab to its panel.</summary>
    public UIObject? Joint { get; init; }

    public RichText? Label { get; init; }

    /// <summary>A second, smaller line.</summary>
    public RichText? Note { get; init; }

    /// <summary>
    /// The player waits for an answer. If that lasts, a button that is switched off meanwhile turns grey. Set this before the button's
    /// own state.
    /// </summary>
    public bool IsWaiting
    {
        get;
        set
        {
            if (value && !field)
                _waitingSince = Clock.GameTime;
            field = value;
        }
    }

    /// <summary>The same, with a spinner in place of label and icons.</summary>
    public bool IsBusy
    {
        get;
        set
        {
            field = value;
            IsWaiting = value;
        }
    }

    /// <summary>
    /// Grey with a padlock, whatever the button's state: for what the player has not reached yet. It is only a look; switch the
    /// button off as well.
    /// </summary>
    public bool IsLocked
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            foreach (var graphic in _front.GetAllInChildren<Graphic>(includeInactive: true))
                Dim(graphic.Object.GetOrAdd<ColorEffect>(), value);
            _padlock ??= AddPadlock();
            _padlock.Active = value;
            Refresh();
        }
    }

    private Control Control => Object.Get<Control>()!;

    /// <summary>Switches all controls on and below an object off for a request, or on again after it.</summary>
    public static void SetWaiting(SceneObject item, bool isWaiting)
    {
        foreach (var face in item.GetAllInChildren<ButtonFace>(includeInactive: true))
            face.IsWaiting = isWaiting;
        Control.SetInteractable(item, !isWaiting);
    }

    protected override void OnEnable()
    {
        Control.StateChanged.Add(OnStateChanged);
        Refresh();
        _front.LocalScale = Vector3.One;
        _front.AnchoredPosition = Vector2.Zero;
    }

    protected override void OnDisable() => Control.StateChanged.Remove(OnStateChanged);

    protected override void OnLateStep()
    {
        var isDue = IsWaiting
            ? !_showsWaiting && Clock.GameTime >= _waitingSince + Motions.WaitingDelay
            : _showsWaiting || _isLookOld;
        if (isDue && Object.GetInParents<IOpenable>() is not { IsClosing: true })
            ShowWaiting(IsWaiting);
    }

    private static void Dim(ColorEffect effect, bool isDimmed)
    {
        effect.EffectFactor = 1;
        effect.EffectColor = LockedTint;
        effect.Enabled = isDimmed;
    }

    private void Refresh()
    {
        if (IsActiveAndEnabled)
            Show(IsLocked ? ControlState.Normal : Control.State);
    }

    private void ShowWaiting(bool isWaiting)
    {
        _showsWaiting = isWaiting;
        var spins = isWaiting && IsBusy;
        if (spins)
            _spinner ??= AddSpinner();
        _spinner?.Active = spins;
        Content.Active = !spins;
        OnStateChanged(Control.State);
    }

    private void OnStateChanged(ControlState state)
    {
        _isLookOld = IsWaiting ? !_showsWaiting && state == ControlState.Off : _showsWaiting;
        if (_isLookOld)
            return;
        if (IsLocked)
            state = ControlState.Normal;
        Show(state);
        if (!IsTab)
            MoveFront(state);
    }

    private void MoveFront(ControlState state)
    {
        var isPressed = state == ControlState.Pressed;
        var fromScale = _front.LocalScale;
        var toScale = new Vector3(state == ControlState.Hovered ? HoverScale : 1);
        var fromPosition = _front.AnchoredPosition;
        var toPosition = new Vector2(0, isPressed ? -PressDepth : 0);
        Object.Tween(isPressed ? PressTime : ReleaseTime, Step, isPressed ? Ease.OutQuad : Ease.OutBack, "front");

        void Step(float share)
        {
            _front.LocalScale = Vector3.Lerp(fromScale, toScale, share);
            _front.AnchoredPosition = Vector2.Lerp(fromPosition, toPosition, share);
        }
    }

    private void Show(ControlState state)
    {
        var look = Style.Of(state);
        _front.Get<Box>()!.Style = look.Box;
        Joint?.Active = state == ControlState.Off;
        var hasLip = look.Box.Lip > 0 && state != ControlState.Pressed;
        Content.OffsetMin = Content.OffsetMin with { Y = hasLip ? Lip : 0 };
        if (Note != null)
            Note.Color = look.Note;
        if (Label == null)
            return;
        Label.Color = look.Label;
        Label.OutlineColor = look.Outline;
        Label.Outline = look.Outline.A > 0 ? Widgets.OutlineWidth : 0;
    }
}
