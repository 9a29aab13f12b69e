namespace MonsterFive.Engine;

public class Button : Control, IPointerClickHandler
{
    public ClickEvent Click { get; } = new();

    /// <summary>Tints the graphic on its object.</summary>
    public Color NormalColor
    {
        get;
        set
        {
            field = value;
            if (base.Object?.Get<Graphic>() is { } graphic)
                graphic.Color = value;
        }
    } = Color.White;

    public virtual void OnPointerClick(PointerEvent data)
    {
        if (IsUsable)
            Click.Raise();
    }
}
