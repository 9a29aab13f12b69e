using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// Keeps the window on its object on the scene's <see cref="PopupStack"/> while it is open. A scene without one needs none.
/// </summary>
public sealed class UIPopupStackElement : UIComponent
{
    protected override void OnWake()
    {
        var window = Object.Get<UIWindowBase>()!;
        Listen(window.OnOpen, Push);
        Listen(window.OnClose, Remove);
    }

    private void Push() => Scenes.Find<PopupStack>()?.Push(Object);

    private void Remove() => Scenes.Find<PopupStack>()?.Remove(Object);
}
