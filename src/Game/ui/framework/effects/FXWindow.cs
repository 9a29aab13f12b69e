using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// Plays a clip when its window opens and one when it closes; without a window, when its object is activated and deactivated. A closing
/// window stays in sight until its clip is over, and swallows taps meanwhile.
/// </summary>
public sealed class FXWindow : UIComponent
{
    private const string OpenClip = "onEnable";
    private const string CloseClip = "onDisable";

    public UIWindowBase? window;
    public Clip? onEnableAnimation;
    public Clip? onDisableAnimation;

    private ClipPlayer _animationComp;

    /// <summary>Lies over the window while it closes.</summary>
    private UIObject? _cover;

    /// <summary>An object without a window has begun its closing clip.</summary>
    public GameEvent OnLeaving { get; } = new();

    private bool IsLeaving => window == null && _cover != null;

    /// <summary>Shows an object that has no window, also one that is just leaving.</summary>
    public void Activate()
    {
        if (IsLeaving)
            Object.Active = false;
        Object.Active = true;
    }

    /// <summary>Lets an object without a window play its closing clip first, which a plain deactivation would hide.</summary>
    public void Deactivate()
    {
        if (IsLeaving)
            return;
        if (onDisableAnimation == null || !IsActiveAndEnabled)
        {
            Object.Active = false;
            return;
        }
        _animationComp.Play(CloseClip);
        AddCover();
        OnLeaving.Raise();
    }

    public void OnWindowOpen()
    {
        RemoveCover();
        if (onEnableAnimation != null)
            _animationComp.Play(OpenClip);
    }

    public void OnWindowClose()
    {
        var isOutOfSight = window is { IsClosing: false, IsOpen: false };
        if (onDisableAnimation == null || isOutOfSight || _cover != null)
            return;
        _animationComp.Play(CloseClip);
        if (window is { IsClosing: true })
            AddCover();
    }

    protected override void OnWake()
    {
        _animationComp = Object.Get<ClipPlayer>() ?? Object.Add(new ClipPlayer());
        if (onEnableAnimation != null)
            _animationComp.Add(onEnableAnimation, OpenClip);
        if (onDisableAnimation != null)
            _animationComp.Add(onDisableAnimation, CloseClip);
        window?.OnOpen.Add(OnWindowOpen);
        window?.OnClose.Add(OnWindowClose);
    }

    protected override void OnEnable()
    {
        if (window == null)
            OnWindowOpen();
        else
            window.HasClosingMotion = onDisableAnimation != null;
    }

    protected override void OnDisable()
    {
        if (window == null)
        {
            OnWindowClose();
            return;
        }
        window.HasClosingMotion = false;
        if (window.IsClosing)
            FinishClosing();
    }

    protected override void OnLateStep()
    {
        if (_animationComp.IsPlaying)
            return;
        if (window is { IsClosing: true })
            FinishClosing();
        else if (IsLeaving)
            Object.Active = false;
    }

    private void FinishClosing()
    {
        window!.FinishClosing();
        RemoveCover();
        // Whoever switches the canvas on by hand finds the window whole, not faded out.
        _animationComp.Stop();
        if (onEnableAnimation != null)
            _animationComp.JumpToEnd(OpenClip);
    }

    private void AddCover()
    {
        _cover = new UIObject("Cover", Place.Fill) { Components = [new HitArea()] };
        _cover.SetParent(Object, keepPlace: false);
    }

    private void RemoveCover()
    {
        _cover?.Destroy();
        _cover = null;
    }
}
