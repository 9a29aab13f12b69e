namespace MonsterFive.Engine;

/// <summary>Where something smaller lies in its room, row by row from the top.</summary>
public enum Alignment
{
    UpperLeft,
    UpperCentre,
    UpperRight,
    MiddleLeft,
    Middle,
    MiddleRight,
    LowerLeft,
    LowerCentre,
    LowerRight,
}
