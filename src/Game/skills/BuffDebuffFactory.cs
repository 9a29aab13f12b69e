using System.Runtime.CompilerServices;

namespace MonsterFive;

/// <summary>Makes the behaviour that a buff names in its controllerScript.</summary>
public static class BuffDebuffFactory
{
    private static readonly ClassRegister<BuffControllerBase> Classes = new("Error instantiating buff: Unsupported className: ");

    /// <inheritdoc cref="SkillFactory.Initialize"/>
    public static void Initialize() => RuntimeHelpers.RunClassConstructor(typeof(BuffDebuffFactory).TypeHandle);

    /// <inheritdoc cref="SkillFactory.Create"/>
    public static BuffControllerBase? Create(string? className) => Classes.Create(className);

    /// <summary>Adds an alias by which tables can name a class. It must be free.</summary>
    public static void RegisterEffectType<T>(string controllername) where T : BuffControllerBase => Classes.Register<T>(controllername);
}
