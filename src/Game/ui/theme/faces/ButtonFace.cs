using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// What a button shows. It lies on a front of its own, which swells below the pointer and goes down when pressed, while the button
/// keeps its place.
/// </summary>
public sealed class ButtonFace(ButtonStyle style, UIObject front) : UIComponent
{
    private const float PressTime = 0.06f;
    private const float ReleaseTime = 0.18f;
    private const float PressDepth = 6;
    private const float PressedScale = 0.97f;
    private const float HoverScale = 1.03f;

    /// <summary>Label and icons stand in the middle of what lies above the lip.</summary>
    internal const float Lip = 7;

    private UIObject? _spinner;

    public ButtonStyle Style
    {
        get => style;
        set
        {
            style = value;
            if (base.Object != null)
                Show(Control.State);
        }
    }

    /// <summary>Tabs and what else grows out of an edge stay where they are.</summary>
    public bool Moves { get; init; } = true;

    /// <summary>Label and icons.</summary>
    public UIObject Content { get; init; }

    public RichText? Label { get; init; }

    /// <summary>A second, smaller line.</summary>
    public RichText? Note { get; init; }

    /// <summary>Shows a spinner in place of label and icons.</summary>
    public bool IsBusy
    {
        get => _spinner is { Active: true };
        set
        {
            if (IsBusy == value)
                return;
            if (_spinner == null)
            {
                var side = Math.Min(front.InnerRect.Height - 20, 45);
                (_spinner = Widgets.Spinner(Place.Centre(0, Lip / 2, side, side))).SetParent(front, keepPlace: false);
            }
            _spinner.Active = value;
            Content.Active = !value;
        }
    }

    private Control Control => Object.Get<Control>()!;

    protected override void OnEnable()
    {
        Control.StateChanged.Add(OnStateChanged);
        Show(Control.State);
        front.LocalScale = Vector3.One;
        front.AnchoredPosition = Vector2.Zero;
    }

    protected override void OnDisable() => Control.StateChanged.Remove(OnStateChanged);

    private void OnStateChanged(ControlState state)
    {
        Show(state);
        if (!Moves)
            return;
        var (scale, y) = state switch
        {
            ControlState.Hovered => (HoverScale, 0),
            ControlState.Pressed => (PressedScale, -PressDepth),
            _ => (1f, 0f),
        };
        var fromScale = front.LocalScale.X;
        var fromY = front.AnchoredPosition.Y;
        var isPressed = state == ControlState.Pressed;
        Object.Tween(isPressed ? PressTime : ReleaseTime, share =>
        {
            front.LocalScale = new(fromScale + (scale - fromScale) * share);
            front.AnchoredPosition = new(0, fromY + (y - fromY) * share);
        }, isPressed ? Ease.OutQuad : Ease.OutBack, "press");
    }

    private void Show(ControlState state)
    {
        var look = style.Of(state);
        front.Get<Box>()!.Style = look.Box;
        // A tab's lower end lies hidden in its panel.
        var hasLip = !Moves || (look.Box.Lip > 0 && state != ControlState.Pressed);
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
