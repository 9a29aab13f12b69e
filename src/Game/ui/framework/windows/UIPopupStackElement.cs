using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// Keeps its popup on the home screen's popup stack while it is open: a window from opening to closing, any other object while it is
/// active.
/// </summary>
public sealed class UIPopupStackElement : UIComponent
{
    private UIWindowBase? _windowBase;

    protected override void OnWake()
    {
        _windowBase = Object.Get<UIWindowBase>();
        _windowBase?.OnOpen.Add(Push);
        _windowBase?.OnClose.Add(Remove);
    }

    protected override void OnEnable()
    {
        if (_windowBase == null)
            Push();
    }

    protected override void OnDisable()
    {
        // Only destruction disables a component that is still on. A scene ends in any order, and the stack drops the destroyed by itself.
        var isBeingDestroyed = IsActiveAndEnabled;
        if (_windowBase == null && !isBeingDestroyed)
            Remove();
    }

    protected override void OnDestroy()
    {
        _windowBase?.OnOpen.Remove(Push);
        _windowBase?.OnClose.Remove(Remove);
    }

    private void Push() => Scenes.Find<UIClientOffline>()?.PushPopUpToStack(Object);

    private void Remove() => Scenes.Find<UIClientOffline>()?.RemovePopUpFromStack(Object);
}
