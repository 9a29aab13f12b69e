/*
 * Names the looks that Control.State chooses from, testing Off first, then Pressed, then Hovered.
 */
namespace MonsterFive.Engine;

public enum ControlState
{
    Normal,
    Hovered,
    Pressed,
    Off,
}
