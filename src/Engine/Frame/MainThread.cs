using System.Collections.Concurrent;

namespace MonsterFive.Engine;

/// <summary>
/// The queue of work for the main thread. Every await begun on the main thread continues on it, through this queue;
/// a task completed on the main thread continues its awaiter inside that call.
/// </summary>
public static class MainThread
{
    private static readonly ConcurrentQueue<Action> Queue = new();
    private static readonly Context Synchronization = new();
    private static int _due;

    /// <summary>Runs the action in a later frame. Callable from any thread.</summary>
    public static void Post(Action action) => Queue.Enqueue(action);

    /// <summary>Logs the error of a task that nobody awaits.</summary>
    public static void Forget(this Task task) => task.ContinueWith(
        failed => Log.Exception(failed.Exception!.GetBaseException()),
        CancellationToken.None,
        TaskContinuationOptions.OnlyOnFaulted | TaskContinuationOptions.ExecuteSynchronously,
        TaskScheduler.Default);

    /// <summary>
    /// Makes the calling thread the main one, on which awaits continue. The window and every frame do so; without a window, whoever
    /// awaits something before the first frame calls it.
    /// </summary>
    public static void Claim()
    {
        if (SynchronizationContext.Current != Synchronization)
            SynchronizationContext.SetSynchronizationContext(Synchronization);
    }

    /// <summary>What is posted after this waits for the next frame.</summary>
    internal static void Cut() => _due = Queue.Count;

    internal static void Drain()
    {
        for (; _due > 0 && Queue.TryDequeue(out var action); _due--)
            Guarded.Run(action);
    }

    private sealed class Context : SynchronizationContext
    {
        public override void Post(SendOrPostCallback callback, object? state) => MainThread.Post(() => callback(state));

        public override void Send(SendOrPostCallback callback, object? state)
        {
            if (Current == this)
            {
                callback(state);
                return;
            }
            using var done = new ManualResetEventSlim();
            MainThread.Post(() =>
            {
                try
                {
                    callback(state);
                }
                finally
                {
                    done.Set();
                }
            });
            done.Wait();
        }

        public override SynchronizationContext CreateCopy() => this;
    }
}
