/*
 * Numbers each mode by its team size from 1, so 0 is no mode.
 */
namespace MonsterFive;

public enum GameMode
{
    OneVSOne = 1,
    TwoVSTwo = 2,
    ThreeVSThree = 3,
}
