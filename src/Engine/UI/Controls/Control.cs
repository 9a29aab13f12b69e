namespace MonsterFive.Engine;

/// <summary>The base of buttons, sliders, switches and input fields. It answers only while it is enabled and interactable.</summary>
public abstract class Control : UIComponent, IPointerDownHandler, IPointerUpHandler
{
    private bool _isInteractable = true;
    private bool _isPressed;
    private double? _waitingSince;

    /// <summary>False during a wait too. What was set holds again after it.</summary>
    public bool Interactable
    {
        get => _isInteractable && !IsWaiting;
        set => _isInteractable = value;
    }

    /// <summary>The player waits for an answer, and no click counts meanwhile.</summary>
    public bool IsWaiting
    {
        get => _waitingSince != null;
        set => _waitingSince = value ? _waitingSince ?? Clock.GameTime : null;
    }

    public bool IsUsable => Interactable && IsActiveAndEnabled;

    /// <summary>For its look, which shows a wait only if that lasts: see <see cref="HasWaited"/>.</summary>
    public ControlState State
    {
        get
        {
            if (!_isInteractable)
                return ControlState.Off;
            if (_isPressed && !IsWaiting)
                return ControlState.Pressed;
            return IsHovered ? ControlState.Hovered : ControlState.Normal;
        }
    }

    internal bool IsHovered { private get; set; }

    /// <summary>Switches <see cref="Interactable"/> of every control on an object and below it, hidden ones too.</summary>
    public static void SetInteractable(SceneObject item, bool isInteractable)
    {
        foreach (var control in item.GetAllInChildren<Control>(includeInactive: true))
            control.Interactable = isInteractable;
    }

    /// <summary>Likewise for <see cref="IsWaiting"/>.</summary>
    public static void SetWaiting(SceneObject item, bool isWaiting)
    {
        foreach (var control in item.GetAllInChildren<Control>(includeInactive: true))
            control.IsWaiting = isWaiting;
    }

    /// <summary>Whether it has been waiting for at least this long.</summary>
    public bool HasWaited(float seconds) => Clock.GameTime >= _waitingSince + seconds;

    public virtual void OnPointerDown(PointerEvent data) => _isPressed = true;

    public virtual void OnPointerUp(PointerEvent data) => _isPressed = false;

    protected override void OnDisable() => IsHovered = false;
}
