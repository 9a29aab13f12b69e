using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// Keeps its popup on the home screen's popup stack while it is open: a window from opening to closing, any other object from its
/// activation until it begins to leave.
/// </summary>
public sealed class UIPopupStackElement : UIComponent
{
    private UIWindowBase? _windowBase;
    private bool _hasLeft;

    protected override void OnWake()
    {
        _windowBase = Object.Get<UIWindowBase>();
        _windowBase?.OnOpen.Add(Push);
        _windowBase?.OnClose.Add(Remove);
        Object.Get<FXWindow>()?.OnLeaving.Add(Leave);
    }

    protected override void OnEnable()
    {
        _hasLeft = false;
        if (_windowBase == null)
            Push();
    }

    protected override void OnDisable()
    {
        // Only destruction disables a component that is still on. A scene ends in any order, and the stack drops the destroyed by itself.
        var isBeingDestroyed = IsActiveAndEnabled;
        if (_windowBase == null && !isBeingDestroyed)
            Leave();
    }

    protected override void OnDestroy()
    {
        _windowBase?.OnOpen.Remove(Push);
        _windowBase?.OnClose.Remove(Remove);
    }

    private void Leave()
    {
        if (!_hasLeft)
            Remove();
        _hasLeft = true;
    }

    private void Push() => Scenes.Find<UIClientOffline>()?.PushPopUpToStack(Object);

    private void Remove() => Scenes.Find<UIClientOffline>()?.RemovePopUpFromStack(Object);
}
