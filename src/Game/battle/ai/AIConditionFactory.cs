using System.Runtime.CompilerServices;

namespace MonsterFive;

/// <summary>Makes the condition that a bot's data names.</summary>
public static class AIConditionFactory
{
    private static readonly ClassRegister<AIConditionBase> Classes = new("Unsupported AICondition type: ");

    /// <summary>Finds all conditions, so that the first bot need not wait for it.</summary>
    public static void Initialize() => RuntimeHelpers.RunClassConstructor(typeof(AIConditionFactory).TypeHandle);

    /// <summary>A condition that is not initialised yet. Null, with a log line, for an unknown name.</summary>
    public static AIConditionBase? Create(string? className) => Classes.Create(className);

    /// <summary>Adds an alias by which tables can name a class. It must be free.</summary>
    public static void RegisterEffectType<T>(string controllername) where T : AIConditionBase => Classes.Register<T>(controllername);
}
