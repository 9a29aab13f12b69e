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

    public void OnWindowOpen()
    {
        if (onEnableAnimation != null)
            _animationComp.Play(OpenClip);
    }

    public void OnWindowClose()
    {
        // It may be closed again while it fades, which must not start the clip anew.
        if (window.IsClosing && window.ClosingTime == Clock.GameTime)
            _animationComp.Play(CloseClip);
    }

    protected override void OnWake()
    {
        _animationComp = Object.Get<ClipPlayer>() ?? Object.Add(new ClipPlayer());
        if (onEnableAnimation != null)
            _animationComp.Add(onEnableAnimation, OpenClip);
        if (onDisableAnimation != null)
            _animationComp.Add(onDisableAnimation, CloseClip);
        Listen(window.OnOpen, OnWindowOpen);
        Listen(window.OnClose, OnWindowClose);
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
        // Code that enables the canvas itself finds the window whole, not faded out.
        _animationComp.Stop();
        if (onEnableAnimation != null)
            _animationComp.JumpToEnd(OpenClip);
    }
}
