using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Forwards clicks and releases on its object to the home screen.</summary>
public sealed class UIOnClickBypass : UIComponent, IPointerClickHandler, IPointerUpHandler
{
    public void OnPointerClick(PointerEvent data) => Scenes.Find<UIClientOffline>()?.OnPointerClick(data);

    public void OnPointerUp(PointerEvent data) => Scenes.Find<UIClientOffline>()?.OnPointerUp(data);
}
