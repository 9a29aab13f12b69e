/*
 * Hears the pointer's movements during a drag, the first right after BeginDrag.
 */
namespace MonsterFive.Engine;

public interface IDragHandler
{
    void OnDrag(PointerEvent data);
}
