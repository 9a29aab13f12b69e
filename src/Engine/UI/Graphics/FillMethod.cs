namespace MonsterFive.Engine;

/// <summary>
/// How a filled picture is cut. Origins count from 0: left, right; bottom, top; the corners from the lower left clockwise;
/// for a half circle bottom, left, top, right; for a full one bottom, right, top, left.
/// </summary>
public enum FillMethod
{
    Horizontal = 0,
    Vertical = 1,
    Radial90 = 2,
    Radial180 = 3,
    Radial360 = 4,
}
