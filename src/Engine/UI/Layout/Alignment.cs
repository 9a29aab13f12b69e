namespace MonsterFive.Engine;

/// <summary>The position of content within a larger rectangle, row by row from the top.</summary>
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
