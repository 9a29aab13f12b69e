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
        if (window is not { IsClosing: true })
            return;
        _cover = new UIObject("Cover", Place.Fill) { Components = [new HitArea()] };
        _cover.SetParent(Object, keepPlace: false);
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
        if (window is { IsClosing: true } && !_animationComp.IsPlaying)
            FinishClosing();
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

    private void RemoveCover()
    {
        _cover?.Destroy();
        _cover = null;
    }
}
