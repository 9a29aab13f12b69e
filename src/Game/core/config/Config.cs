namespace MonsterFive;

/// <summary>Names the section that a configuration class is read from.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class Config : Attribute
{
    public string SectionName { get; set; } = "";
}
