using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// Shrinks its object while it is pressed, and plays a click at the release. It listens through the object's
/// <see cref="EventTrigger"/>, after the entries that the layout gave it, so it still clicks while the component is disabled.
/// </summary>
public sealed class CustomButton : UIComponent
{
    private const string DefaultClip = "ButtonClick";

    /// <summary>The point on the curve at which the press ends and the release begins.</summary>
    private const float Middle = 0.5f;

    public Curve scaleOnPressed = Motions.Press;

    /// <summary>Curve lengths a second.</summary>
    public float scaleSpeed = Motions.PressSpeed;
    public bool ignoreButtonInteractableState;

    /// <summary>Off: neither motion nor sound.</summary>
    public bool enableAnimation = true;
    public bool enableSound = true;
    public string clickAudioClipName = DefaultClip;

    private Button? _button;
    private EventTrigger _trigger;
    private Vector3 _initialScale;
    private float _t;
    private bool _isHeld;
    private bool _wasPressedThisFrame;
    private bool _wasReleasedThisFrame;
    private bool _animatingPress;
    private bool _animatingRelease;

    /// <summary>The object to scale; by default its own.</summary>
    public SceneObject Target { get => field ?? Object; init; }

    private bool Responds => enableAnimation && (ignoreButtonInteractableState || _button is not { Interactable: false });

    /// <summary>For one of several options: it sounds like a choice.</summary>
    public static CustomButton ForOption() => new() { clickAudioClipName = FXSelectable.Sound };

    protected override void OnWake()
    {
        _button = Object.Get<Button>();
        _initialScale = Target.LocalScale;
        _trigger = Object.GetOrAdd<EventTrigger>();
        _trigger.Add(PointerEventKind.Down, OnPressed);
        _trigger.Add(PointerEventKind.Up, OnReleased);
    }

    // A press made while it was disabled is not animated late, and one that was being animated does not leave the button small.
    protected override void OnEnable() => Rest();

    protected override void OnDisable() => Rest();

    protected override void OnDestroy() => _trigger.Entries.Clear();

    protected override void OnFixedStep()
    {
        if (_wasPressedThisFrame)
        {
            _wasPressedThisFrame = false;
            _animatingPress = true;
        }
        else if (_wasReleasedThisFrame)
        {
            _wasReleasedThisFrame = false;
            _animatingRelease = true;
        }
        if (_animatingRelease)
            _animatingRelease = Advance(end: 1);
        if (_animatingPress)
            _animatingPress = Advance(end: Middle);
    }

    /// <returns>Whether the animation goes on.</returns>
    private bool Advance(float end)
    {
        _t = Math.Min(_t + Clock.FixedTime * scaleSpeed, end);
        Target.LocalScale = _initialScale * scaleOnPressed.Evaluate(_t);
        return _t < end;
    }

    private void OnPressed(PointerEvent data)
    {
        if (!Responds)
            return;
        _isHeld = true;
        _animatingRelease = false;
        _wasReleasedThisFrame = false;
        _wasPressedThisFrame = true;
        _t = 0;
    }

    private void OnReleased(PointerEvent data)
    {
        // A button that is disabled while it is held grows back all the same, silently.
        if (!Responds && !_isHeld)
            return;
        _isHeld = false;
        _animatingPress = false;
        _wasReleasedThisFrame = true;
        _t = Middle;
        if (Responds && enableSound && !data.IsCancelled)
            AudioManager.Instance.PlayOneShot(clickAudioClipName.Length > 0 ? clickAudioClipName : DefaultClip);
    }

    private void Rest()
    {
        _isHeld = false;
        _wasPressedThisFrame = false;
        _wasReleasedThisFrame = false;
        _animatingPress = false;
        _animatingRelease = false;
        Target.LocalScale = _initialScale;
    }
}
