namespace MonsterFive.Engine;

public class Button : Control, IPointerClickHandler
{
    public GameEvent Click { get; } = new();

    /// <summary>A click while it is not interactable, for telling the player why.</summary>
    public GameEvent ClickRefused { get; } = new();

    public virtual void OnPointerClick(PointerEvent data)
    {
        if (IsUsable)
            Click.Raise();
        else if (IsActiveAndEnabled)
            ClickRefused.Raise();
    }
}
