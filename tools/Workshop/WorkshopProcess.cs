using MonsterFive.Engine;

namespace MonsterFive.Workshop;

/// <summary>Starts this program again, as one of the processes that a bench or a soak needs.</summary>
internal static class WorkshopProcess
{
    /// <summary>More than such a process needs to clean up after its report.</summary>
    private static readonly TimeSpan CleanupTime = TimeSpan.FromSeconds(10);

    /// <param name="option">Tells the program what to be.</param>
    public static ChildProgram Start(string option, params string[] arguments) => Start(option, arguments, readError: null);

    /// <inheritdoc cref="Start(string, string[])"/>
    /// <param name="readError">Takes the lines of its standard error, on a worker thread.</param>
    public static ChildProgram Start(string option, string[] arguments, Action<string>? readError) =>
        new("MonsterFive.Workshop.dll", [option, .. arguments], readError);

    /// <summary>
    /// The started process's side. After a bench or soak that was interrupted it would work on for nobody, perhaps for hours.
    /// </summary>
    public static async Task EndWithStarter()
    {
        await Console.OpenStandardInput().CopyToAsync(Stream.Null);
        await Task.Delay(CleanupTime);
        Console.Error.WriteLine("Nobody waits for this process any more.");
        Environment.Exit(1);
    }
}
