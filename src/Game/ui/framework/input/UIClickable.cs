using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Turns a click into an event that carries the clicked object.</summary>
public sealed class UIClickable : UIComponent, IPointerClickHandler
{
    public GameEvent<SceneObject> OnClickEvent { get; } = new();

    public void OnPointerClick(PointerEvent data) => OnClickEvent.Raise(Object);
}
