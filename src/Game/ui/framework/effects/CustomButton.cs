using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// Shrinks its object while it is pressed, and sounds at the release. It listens through the object's <see cref="EventTrigger"/>, behind
/// the entries that the layout gave it, so it still sounds while the component is off.
/// </summary>
public sealed class CustomButton : UIComponent
{
    private const string DefaultClip = "ButtonClick";

    /// <summary>Where on the curve the press ends and the release begins.</summary>
    private const float Middle = 0.5f;

    public Curve scaleOnPressed = Motions.Press;

    /// <summary>Length of the curve a second.</summary>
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

    protected override void OnWake()
    {
        _button = Object.Get<Button>();
        _initialScale = Target.LocalScale;
        _trigger = Object.GetOrAdd<EventTrigger>();
        _trigger.Add(PointerEventKind.Down, OnPressed);
        _trigger.Add(PointerEventKind.Up, OnReleased);
    }

    // A press made while it was off is not played late, and one that was playing does not leave the button shrunk.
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

    /// <returns>Whether the end is still ahead.</returns>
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
        // A button that was switched off under the finger comes back all the same, silently.
        if (!Responds && !_isHeld)
            return;
        _isHeld = false;
        _animatingPress = false;
        _wasReleasedThisFrame = true;
        _t = Middle;
        if (Responds && enableSound)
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
