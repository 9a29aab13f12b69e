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
    private bool _showsWaiting;
    private ControlState _shownState;

    /// <summary>Its colours; another one may be set at any time.</summary>
    public required ButtonStyle Style
    {
        get;
        set
        {
            field = value;
            if (IsActiveAndEnabled)
                Show();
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

    /// <summary>The button waits, with a spinner in place of label and icons.</summary>
    public bool IsBusy
    {
        get;
        set
        {
            field = value;
            Control.IsWaiting = value;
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
        }
    }

    private Control Control => field ??= Object.Get<Control>()!;

    protected override void OnEnable()
    {
        _shownState = GetState();
        Show();
        Object.CancelTween("front");
        _front.LocalScale = Vector3.One;
        _front.AnchoredPosition = Vector2.Zero;
    }

    /// <summary>Only a long wait shows, and what it has shown stays while the window closes.</summary>
    protected override void OnLateStep()
    {
        var showsWaiting = Control.HasWaited(Motions.WaitingDelay);
        if (showsWaiting != _showsWaiting && Object.GetInParents<IOpenable>() is not { IsClosing: true })
            ShowWaiting(showsWaiting);
        var state = GetState();
        if (state == _shownState)
            return;
        _shownState = state;
        Show();
        if (!IsTab)
            MoveFront();
    }

    private static void Dim(ColorEffect effect, bool isDimmed)
    {
        effect.EffectFactor = 1;
        effect.EffectColor = LockedTint;
        effect.Enabled = isDimmed;
    }

    private ControlState GetState()
    {
        if (IsLocked)
            return ControlState.Normal;
        return _showsWaiting ? ControlState.Off : Control.State;
    }

    private void ShowWaiting(bool isWaiting)
    {
        _showsWaiting = isWaiting;
        var spins = isWaiting && IsBusy;
        if (spins)
            _spinner ??= AddSpinner();
        _spinner?.Active = spins;
        Content.Active = !spins;
    }

    private void MoveFront()
    {
        var isPressed = _shownState == ControlState.Pressed;
        var fromScale = _front.LocalScale;
        var toScale = new Vector3(_shownState == ControlState.Hovered ? HoverScale : 1);
        var fromPosition = _front.AnchoredPosition;
        var toPosition = new Vector2(0, isPressed ? -PressDepth : 0);
        Object.Tween(isPressed ? PressTime : ReleaseTime, Step, isPressed ? Ease.OutQuad : Ease.OutBack, "front");

        void Step(float share)
        {
            _front.LocalScale = Vector3.Lerp(fromScale, toScale, share);
            _front.AnchoredPosition = Vector2.Lerp(fromPosition, toPosition, share);
        }
    }

    private void Show()
    {
        var look = Style.Of(_shownState);
        _front.Get<Box>()!.Style = look.Box;
        Joint?.Active = _shownState == ControlState.Off;
        var hasLip = look.Box.Lip > 0 && _shownState != ControlState.Pressed;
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
