/*
 * Hears the wheel turn, on the nearest handling object from the hit one upwards.
 */
namespace MonsterFive.Engine;

public interface IScrollHandler
{
    void OnScroll(PointerEvent data);
}
