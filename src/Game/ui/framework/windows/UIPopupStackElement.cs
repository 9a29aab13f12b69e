using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// Keeps the window on its object on the scene's <see cref="PopupStack"/> while it is open. A scene without one needs none.
/// </summary>
public sealed class UIPopupStackElement : UIComponent
{
    private UIWindowBase _windowBase;

    protected override void OnWake()
    {
        _windowBase = Object.Get<UIWindowBase>()!;
        _windowBase.OnOpen.Add(Push);
        _windowBase.OnClose.Add(Remove);
    }

    protected override void OnDestroy()
    {
        _windowBase.OnOpen.Remove(Push);
        _windowBase.OnClose.Remove(Remove);
    }

    private void Push() => Scenes.Find<PopupStack>()?.Push(Object);

    private void Remove() => Scenes.Find<PopupStack>()?.Remove(Object);
}
