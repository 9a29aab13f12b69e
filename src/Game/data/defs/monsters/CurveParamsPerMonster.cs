namespace MonsterFive;

/// <summary>The flight curve that a movement takes for one race.</summary>
public class CurveParamsPerMonster
{
    public string curveName;
    public float flightTime;
    public float curveMaxHeight;
}
