using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Tells the home screen of clicks and releases on its object.</summary>
public sealed class UIOnClickBypass : UIComponent, IPointerClickHandler, IPointerUpHandler
{
    public void OnPointerClick(PointerEvent data) => Scenes.Find<UIClientOffline>()?.OnPointerClick(data);

    public void OnPointerUp(PointerEvent data) => Scenes.Find<UIClientOffline>()?.OnPointerUp(data);
}
