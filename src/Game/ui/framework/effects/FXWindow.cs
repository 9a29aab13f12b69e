using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Plays a clip when its window opens and one when it closes. A closing window stays visible until its clip is over.</summary>
public sealed class FXWindow : UIComponent
{
    private const string OpenClip = "onEnable";
    private const string CloseClip = "onDisable";

    public UIWindowBase window;
    public Clip? onEnableAnimation;
    public Clip? onDisableAnimation;

    private ClipPlayer _animationComp;
    private bool _isClosing;

    public void OnWindowOpen()
    {
        _isClosing = false;
        if (onEnableAnimation != null)
            _animationComp.Play(OpenClip);
    }

    public void OnWindowClose()
    {
        // A window may be closed again while it fades.
        if (!window.IsClosing || _isClosing)
            return;
        _isClosing = true;
        _animationComp.Play(CloseClip);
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
        _isClosing = false;
        // Code that enables the canvas itself finds the window whole, not faded out.
        _animationComp.Stop();
        if (onEnableAnimation != null)
            _animationComp.JumpToEnd(OpenClip);
    }
}
