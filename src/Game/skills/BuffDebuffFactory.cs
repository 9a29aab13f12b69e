namespace MonsterFive;

/// <summary>Makes the behaviour that a buff names in its controllerScript.</summary>
public static class BuffDebuffFactory
{
    private static readonly ClassRegister<BuffControllerBase> Classes = new("Error instantiating buff: Unsupported className: ");

    /// <inheritdoc cref="SkillFactory.Create"/>
    public static BuffControllerBase? Create(string? className) => Classes.Create(className);
}
