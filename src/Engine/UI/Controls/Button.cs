namespace MonsterFive.Engine;

public class Button : Control, IPointerClickHandler
{
    public GameEvent Click { get; } = new();

    /// <summary>A click while it has been switched off, for telling the player why.</summary>
    public GameEvent ClickRefused { get; } = new();

    /// <summary>A click spends money at once. A row of fast clicks at one place does so only once.</summary>
    public bool Pays { get; set; }

    public virtual void OnPointerClick(PointerEvent data)
    {
        if (IsUsable)
            Click.Raise();
        else if (IsActiveAndEnabled && !IsWaiting)
            ClickRefused.Raise();
    }
}
