/*
 * Hears a press begin, on the nearest handling object from the hit one upwards.
 */
namespace MonsterFive.Engine;

public interface IPointerDownHandler
{
    void OnPointerDown(PointerEvent data);
}
