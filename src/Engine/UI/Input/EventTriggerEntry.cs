/*
 * Pairs one event kind, fixed at construction, with the callback that EventTrigger raises for it.
 */
namespace MonsterFive.Engine;

public sealed class EventTriggerEntry(PointerEventKind kind)
{
    public PointerEventKind Kind { get; } = kind;

    public GameEvent<PointerEvent> Callback { get; } = new();
}
