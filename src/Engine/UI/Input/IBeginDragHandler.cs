/*
 * Hears a drag begin, provided that its object also handles Drag, by which Pointer picks the
 * target.
 */
namespace MonsterFive.Engine;

public interface IBeginDragHandler
{
    void OnBeginDrag(PointerEvent data);
}
