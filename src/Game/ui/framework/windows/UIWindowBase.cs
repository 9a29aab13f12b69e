using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// A window or popup. It stays in its scene, and is opened and closed by switching the canvas on its object. The player's ways out (cross,
/// back key and a tap beside it) call <see cref="Dismiss"/>.
/// </summary>
public class UIWindowBase : UIComponent, IOpenable
{
    /// <summary>When the last request began or ended.</summary>
    private double _busyTime = double.NegativeInfinity;

    /// <summary>At the end of every <see cref="Open"/>, also of a window that was open.</summary>
    public GameEvent OnOpen { get; } = new();

    /// <summary>At the end of every <see cref="Close"/>, also of a window that was closed.</summary>
    public GameEvent OnClose { get; } = new();

    /// <summary>Ask this and not the canvas, which stays on while the closing motion plays.</summary>
    public bool IsOpen => Object.Active && Canvas.Enabled && !IsClosing;

    /// <summary>
    /// Whether the player may close it. Switch this off while it must stay, during a request for instance; the cross is hidden meanwhile.
    /// A window that opens may always be closed at first.
    /// </summary>
    public bool MayClose { get; set; } = true;

    public double OpeningTime { get; private set; } = double.NegativeInfinity;

    public double ClosingTime { get; private set; } = double.NegativeInfinity;

    public bool HasOpenedByItself { get; internal set; }

    /// <summary>Another one after each opening and closing. What was asked in a former visit is answered too late for the window.</summary>
    internal int Visit { get; private set; }

    /// <summary>The button that dismisses it, if it has one.</summary>
    internal UIObject? Cross { get; set; }

    public bool IsClosing { get; private set; }

    /// <summary>
    /// It is closed, or the player is just pressing a way out. Both also end the typing in a field, which needs no answer then.
    /// </summary>
    internal bool IsBeingLeft => !IsOpen
        || Keyboard.WasPressed(Key.Escape)
        || (Pointer.WasPressed && (Pointer.HitObject == Object || (Cross != null && Pointer.IsOver(Cross))));

    /// <summary>Set by what plays a closing motion and then calls <see cref="FinishClosing"/>.</summary>
    internal bool HasClosingMotion { get; set; }

    private Canvas Canvas => field ??= Object.Get<Canvas>()!;

    public virtual void Open()
    {
        if (!IsOpen)
        {
            Visit++;
            MayClose = true;
            OpeningTime = Clock.GameTime;
            HasOpenedByItself = !UserInput.HasActed;
        }
        IsClosing = false;
        Canvas.Enabled = true;
        OnOpened();
        OnOpen.Raise();
    }

    /// <summary>Closes it in any case.</summary>
    public virtual void Close()
    {
        if (IsOpen)
            ClosingTime = Clock.GameTime;
        Visit++;
        IsClosing = HasClosingMotion && Object.IsShown;
        Canvas.Enabled = IsClosing;
        OnClosed();
        OnClose.Raise();
        if (!IsClosing)
            OnVanished();
    }

    public void CloseIfOpen()
    {
        if (IsOpen)
            Close();
    }

    /// <summary>Closes it for the player, if it may close now.</summary>
    public void Dismiss()
    {
        if (MayClose)
            CloseIfOpen();
    }

    /// <summary>For the time of a request, in which the player cannot close it.</summary>
    /// <param name="buttons">They show a spinner meanwhile, and take no clicks.</param>
    internal void SetBusy(bool isBusy, params ReadOnlySpan<Button> buttons)
    {
        foreach (var button in buttons)
            button.Face.IsBusy = isBusy;
        MayClose = !isBusy;
        _busyTime = Clock.GameTime;
    }

    /// <summary>Runs the action once the window has been open for this time, and covers what the action changes below.</summary>
    internal void RunCovered(float seconds, Action action) =>
        this.WaitFor((float)Math.Max(0, OpeningTime + seconds - Clock.GameTime), action);

    internal void FinishClosing()
    {
        if (!IsClosing)
            return;
        IsClosing = false;
        Canvas.Enabled = false;
        OnVanished();
    }

    protected virtual void OnOpened() { }

    /// <summary>The window may still be fading out, so what it shows stays until <see cref="OnVanished"/>.</summary>
    protected virtual void OnClosed() { }

    /// <summary>After <see cref="OnClosed"/>, once the window is out of sight.</summary>
    protected virtual void OnVanished() { }

    /// <summary>A short request does not hide the cross, and one that is over does not bring it back while the window closes.</summary>
    protected override void OnLateStep()
    {
        if (!IsClosing)
            Cross?.Active = MayClose || Clock.GameTime < _busyTime + Motions.WaitingDelay;
    }

    protected override void OnDestroy()
    {
        OnOpen.RemoveAll();
        OnClose.RemoveAll();
    }
}
