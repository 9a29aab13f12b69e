namespace MonsterFive.Engine;

/// <summary>The base of buttons, sliders, switches and input fields. It answers only while it is enabled and interactable.</summary>
public abstract class Control : UIComponent, IPointerDownHandler, IPointerUpHandler
{
    private bool _isInteractable = true;
    private bool _isPressed;
    private bool _isHovered;

    /// <summary>Tells the control's look which state to show.</summary>
    public GameEvent<ControlState> StateChanged { get; } = new();

    public ControlState State { get; private set; }

    public bool Interactable
    {
        get => _isInteractable;
        set
        {
            _isInteractable = value;
            UpdateState();
        }
    }

    public bool IsUsable => _isInteractable && IsActiveAndEnabled;

    internal bool IsHovered
    {
        set
        {
            _isHovered = value;
            UpdateState();
        }
    }

    /// <summary>Switches <see cref="Interactable"/> of every control on an object and below it, hidden ones too.</summary>
    public static void SetInteractable(SceneObject item, bool isInteractable)
    {
        foreach (var control in item.GetAllInChildren<Control>(includeInactive: true))
            control.Interactable = isInteractable;
    }

    public virtual void OnPointerDown(PointerEvent data)
    {
        _isPressed = true;
        UpdateState();
    }

    public virtual void OnPointerUp(PointerEvent data)
    {
        _isPressed = false;
        UpdateState();
    }

    protected override void OnDisable()
    {
        _isHovered = false;
        UpdateState();
    }

    private void UpdateState()
    {
        var state = !_isInteractable ? ControlState.Off
            : _isPressed ? ControlState.Pressed
            : _isHovered ? ControlState.Hovered
            : ControlState.Normal;
        if (state == State)
            return;
        State = state;
        StateChanged.Raise(state);
    }
}
