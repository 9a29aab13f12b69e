namespace MonsterFive;

/// <summary>How a skill or buff that flies along a curve moves.</summary>
public class MovementParams
{
    public float projectileEntityRadius;
    public float projectileEntityFinalRadius;
    public float flightTime;
    public float flightZLength;
    public string curveName = "";
    public float curveMaxHeight;
    public float heightOffset;
    public bool isAreaOfEffect;
    public bool aimToTheFeet;
    public float effectPeriod;
    public bool collideWithGround;
}
