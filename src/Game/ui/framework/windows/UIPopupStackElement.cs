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
        Listen(_windowBase.OnOpen, Push);
        Listen(_windowBase.OnClose, Remove);
    }

    private void Push() => Scenes.Find<PopupStack>()?.Push(Object);

    private void Remove() => Scenes.Find<PopupStack>()?.Remove(Object);
}
