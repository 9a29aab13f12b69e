namespace MonsterFive;

/// <summary>How one custom parameter of a skill or buff grows with an attribute.</summary>
public class AttributeScaledParam
{
    public string paramName;
    public string localizedParamName;
    public MonsterDef.Attribute attribute;

    /// <summary>Added for each attribute level.</summary>
    public float perLevelScaleAbs;

    /// <summary>A fraction, compounded once for each attribute level.</summary>
    public float perLevelScalePctg;

    /// <summary>Descriptions show the value with a percent sign.</summary>
    public bool forcePercentCharacter;
}
