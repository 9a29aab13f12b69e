using System.Runtime.CompilerServices;

namespace MonsterFive;

/// <summary>Makes the behaviour that a skill names in its controllerScript.</summary>
public static class SkillFactory
{
    private static readonly ClassRegister<SkillControllerBase> Classes = new("Unsupported skill controllerScript: ");

    /// <summary>Finds all behaviours, so that the first battle need not wait for it.</summary>
    public static void Initialize() => RuntimeHelpers.RunClassConstructor(typeof(SkillFactory).TypeHandle);

    /// <summary>A behaviour that is not initialised yet. Null, with a log line, for an unknown name.</summary>
    public static SkillControllerBase? Create(string? className) => Classes.Create(className);

    /// <summary>Adds an alias by which tables can name a class. It must be free.</summary>
    public static void RegisterEffectType<T>(string controllername) where T : SkillControllerBase => Classes.Register<T>(controllername);
}
