namespace MonsterFive;

/// <summary>Makes the behaviour that a skill names in its controllerScript.</summary>
public static class SkillFactory
{
    private static readonly ClassRegister<SkillControllerBase> Classes = new("Unsupported skill controllerScript: ");

    /// <summary>Still to be initialised. Null, with a log line, for an unknown name.</summary>
    public static SkillControllerBase? Create(string? className) => Classes.Create(className);
}
