using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A window or popup. It stays in its scene, and is opened and closed by switching the canvas on its object.</summary>
public class UIWindowBase : UIComponent
{
    /// <summary>At the end of every <see cref="Open"/>, also of a window that was open.</summary>
    public GameEvent OnOpen { get; } = new();

    /// <summary>At the end of every <see cref="Close"/>, also of a window that was closed.</summary>
    public GameEvent OnClose { get; } = new();

    /// <summary>Ask this and not the canvas, which stays on while the closing motion plays.</summary>
    public bool IsOpen => Canvas.Enabled && !IsClosing;

    /// <summary>Closed, and still drawn.</summary>
    internal bool IsClosing { get; private set; }

    /// <summary>Set by what plays a closing motion and then calls <see cref="FinishClosing"/>.</summary>
    internal bool HasClosingMotion { get; set; }

    private Canvas Canvas => field ??= Object.Get<Canvas>()!;

    public virtual void Open()
    {
        IsClosing = false;
        Canvas.Enabled = true;
        OnOpened();
        OnOpen.Raise();
    }

    public virtual void Close()
    {
        IsClosing = HasClosingMotion && Object.IsShown;
        Canvas.Enabled = IsClosing;
        OnClosed();
        OnClose.Raise();
    }

    internal void FinishClosing()
    {
        if (!IsClosing)
            return;
        IsClosing = false;
        Canvas.Enabled = false;
    }

    protected virtual void OnOpened() { }

    protected virtual void OnClosed() { }

    protected override void OnDestroy()
    {
        OnOpen.RemoveAll();
        OnClose.RemoveAll();
    }
}
