using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// Plays a clip when its window opens and one when it closes. A closing window stays visible until its clip is over, and blocks taps
/// meanwhile.
/// </summary>
public sealed class FXWindow : UIComponent
{
    private const string OpenClip = "onEnable";
    private const string CloseClip = "onDisable";

    public UIWindowBase window;
    public Clip? onEnableAnimation;
    public Clip? onDisableAnimation;

    private ClipPlayer _animationComp;

    /// <summary>Covers the window while it closes.</summary>
    private UIObject? _cover;

    public void OnWindowOpen()
    {
        RemoveCover();
        if (onEnableAnimation != null)
            _animationComp.Play(OpenClip);
    }

    public void OnWindowClose()
    {
        var isClosingAlready = _cover != null;
        if (!window.IsClosing || isClosingAlready)
            return;
        _animationComp.Play(CloseClip);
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
        window.OnOpen.Add(OnWindowOpen);
        window.OnClose.Add(OnWindowClose);
    }

    protected override void OnEnable() => window.HasClosingMotion = onDisableAnimation != null;

    protected override void OnDisable()
    {
        window.HasClosingMotion = false;
        FinishClosing();
    }

    protected override void OnLateStep()
    {
        if (!_animationComp.IsPlaying)
            FinishClosing();
    }

    private void FinishClosing()
    {
        if (!window.IsClosing)
            return;
        window.FinishClosing();
        RemoveCover();
        // Code that enables the canvas itself finds the window whole, not faded out.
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
