using System.Collections.Concurrent;

namespace MonsterFive;

/// <summary>
/// What a test process does after its last test, in the reverse order. At the process's exit it would come too late: the test runner
/// waits only a moment for that, and then kills the process.
/// </summary>
public static class RunCleanup
{
    private static readonly ConcurrentStack<Action> Actions = new();

    // For a process that only lists its tests.
    static RunCleanup() => AppDomain.CurrentDomain.ProcessExit += (_, _) => Run();

    public static void Add(Action action) => Actions.Push(action);

    public static void Run()
    {
        while (Actions.TryPop(out var action))
            action();
    }
}
