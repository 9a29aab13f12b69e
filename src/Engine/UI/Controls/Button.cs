namespace MonsterFive.Engine;

public class Button : Control, IPointerClickHandler
{
    public ClickEvent Click { get; } = new();

    public virtual void OnPointerClick(PointerEvent data)
    {
        if (IsUsable)
            Click.Raise();
    }
}
