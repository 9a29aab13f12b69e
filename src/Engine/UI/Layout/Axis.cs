/*
 * Picks a direction and, cast to int, indexes a Vector2, so Horizontal has to stay 0.
 */
namespace MonsterFive.Engine;

public enum Axis
{
    Horizontal,
    Vertical,
}
