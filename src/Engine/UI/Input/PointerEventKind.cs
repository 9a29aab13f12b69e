/*
 * Selects the handler interface that Pointer looks for and the method that it calls.
 */
namespace MonsterFive.Engine;

public enum PointerEventKind
{
    Down,
    Up,
    Click,
    BeginDrag,
    Drag,
    EndDrag,
    Scroll,
}
