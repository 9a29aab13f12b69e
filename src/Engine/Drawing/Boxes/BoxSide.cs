/*
 * Names the side on which DrawList.Open cuts off a box's outline; None cuts nothing.
 */
namespace MonsterFive.Engine;

public enum BoxSide
{
    None,
    Left,
    Right,
    Bottom,
    Top,
}
