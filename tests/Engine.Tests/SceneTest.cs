/*
 * Sets up the static parts of the engine for a test and puts them back afterwards. The constructor
 * swaps in a stepped clock and this object as log handler, then loads an empty scene; from there
 * time passes only when a test calls Step. Probes fill Calls, the log fills Logged, and TakeCalls
 * hands the calls over as one string.
 */
using System.Diagnostics;

namespace MonsterFive.Engine.Tests;

/// <summary>Gives every test an empty scene, a stepped clock and a record of what was logged and called.</summary>
public abstract class SceneTest : ILogHandler, IDisposable
{
    private readonly ILogHandler _formerHandler = Log.Handler;

    protected SceneTest()
    {
        Clock.Provider = new SteppedTime();
        Log.Handler = this;
        Scenes.Register("Empty", () => []);
        Scenes.Load("Empty");
        // A load takes effect in a frame, so without this step the test would begin in the scene
        // left by an earlier one.
        Step();
    }

    protected List<string> Calls { get; } = [];

    protected List<string> Logged { get; } = [];

    public void LogFormat(LogType type, object? context, string format, params object?[] args) =>
        Logged.Add($"{type}: {ConsoleLogHandler.Format(format, args)}");

    /// <summary>
    /// An error reads like "InvalidOperationException: step", which tests compare word for word.
    /// </summary>
    public void LogException(Exception exception, object? context) => Logged.Add($"{exception.GetType().Name}: {exception.Message}");

    public virtual void Dispose()
    {
        // Destroyed first, so that hooks running now still log here and see the stepped clock.
        Scenes.DestroyAll();
        Log.Handler = _formerHandler;
        Clock.Provider = TimeProvider.System;
        GC.SuppressFinalize(this);
    }

    protected static void Step(int frames = 1, double seconds = 1 / 60.0)
    {
        for (; frames > 0; frames--)
            Frame.Step(seconds);
    }

    /// <summary>Runs frames until a task that other threads work on has its result.</summary>
    protected static T Finish<T>(Task<T> task)
    {
        // The limit is in real time, because other threads do not follow the stepped clock.
        for (var waited = Stopwatch.StartNew(); !task.IsCompleted && waited.Elapsed < BusyMachine.Timeout;)
        {
            Step();
            Thread.Sleep(1);
        }
        Assert.True(task.IsCompleted, "no answer came");
        return task.Result;
    }

    protected string TakeCalls()
    {
        // Emptying the list means that the next comparison covers only what happened since this
        // one.
        var calls = string.Join(" ", Calls);
        Calls.Clear();
        return calls;
    }

    /// <summary>Notes every hook as "name.hook".</summary>
    protected sealed class Probe(string name, List<string> calls) : Component
    {
        /// <summary>
        /// Gets the bare hook name, such as "start", after the call has been noted.
        /// </summary>
        public Action<string>? On { get; init; }

        protected override void OnWake() => Note("wake");

        protected override void OnEnable() => Note("enable");

        protected override void OnDisable() => Note("disable");

        protected override void OnStart() => Note("start");

        protected override void OnStep() => Note("step");

        protected override void OnLateStep() => Note("late");

        protected override void OnDestroy() => Note("destroy");

        private void Note(string hook)
        {
            calls.Add($"{name}.{hook}");
            On?.Invoke(hook);
        }
    }
}
