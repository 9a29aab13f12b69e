using MonsterFive.Engine;

namespace MonsterFive.Workshop;

/// <summary>Starts this program again, as one of the processes that a bench or a soak needs.</summary>
internal static class WorkshopProcess
{
    /// <param name="option">Tells the program what to be.</param>
    public static ChildProgram Start(string option, params string[] arguments) => Start(option, arguments, readError: null);

    /// <inheritdoc cref="Start(string, string[])"/>
    /// <param name="readError">Takes the lines of its standard error, on a worker thread.</param>
    public static ChildProgram Start(string option, string[] arguments, Action<string>? readError) =>
        new("MonsterFive.Workshop.dll", [option, .. arguments], readError);
}
