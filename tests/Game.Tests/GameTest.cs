using System.Diagnostics;
using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

/// <summary>Gives every test the state of a new process, a stepped clock, a data folder of its own and a record of the log.</summary>
public abstract class GameTest : IDisposable
{
    private readonly ClientState _state = new();
    private readonly TemporaryFolder _folder = new();
    private readonly string _formerFolder = Files.DataFolder;
    private readonly LogRecorder _log;

    protected GameTest()
    {
        LogRecorder.BeginTest();
        Preferences.Reload();
        Files.DataFolder = _folder.Path;
        Clock.Provider = new SteppedTime();
        EchoClient.TIMEOUT = (float)BusyMachine.Timeout.TotalSeconds;
        Scenes.Register("Empty", () => []);
        Scenes.Load("Empty");
        Step();
        // What the last test left unfinished has logged by now.
        _log = new();
    }

    protected IReadOnlyList<string> Logged => _log.Lines;

    protected IEnumerable<string> Errors => _log.Errors;

    /// <inheritdoc cref="LogRecorder.Complaints"/>
    protected IEnumerable<string> Complaints => _log.Complaints;

    public virtual void Dispose()
    {
        _state.Dispose();
        Preferences.Reload();
        Clock.Provider = TimeProvider.System;
        _log.Dispose();
        Files.DataFolder = _formerFolder;
        _folder.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static void Step(int frames = 1, double seconds = 1 / 60.0)
    {
        for (; frames > 0; frames--)
            Frame.Step(seconds);
    }

    /// <summary>
    /// Runs frames until a condition that depends on real time, like a response over a socket, is met. Call <c>Step</c> once before
    /// the call in question, or its awaits belong to the test runner, which then waits for ever.
    /// </summary>
    protected static void StepUntil(Func<bool> condition)
    {
        for (var waited = Stopwatch.StartNew(); !condition(); Thread.Sleep(1))
        {
            Assert.True(waited.Elapsed < BusyMachine.Timeout, "It never came about");
            Step();
        }
    }

    /// <summary>Lets client and server, which share this process, exchange messages until a condition is met. No time passes.</summary>
    protected static void Exchange(Func<bool> condition)
    {
        for (var waited = Stopwatch.StartNew(); !condition(); Thread.Yield())
        {
            Assert.True(waited.Elapsed < BusyMachine.Timeout, "It never came about");
            NetServer.IsActive = true;
            NetServer.Poll();
            NetServer.Flush();
            NetServer.IsActive = false;
            Step(1, 0);
        }
    }

    /// <summary>Makes a call and waits for its result.</summary>
    protected static T Ask<T>(Action<Action<T>> call)
    {
        var answers = new List<T>();
        Step();
        call(answers.Add);
        StepUntil(() => answers.Count > 0);
        return Assert.Single(answers);
    }

    /// <summary>Loads the game's texts in a language, like "en".</summary>
    protected static void LoadTexts(string language)
    {
        Preferences.SetText("UI_Language", language);
        Assert.True(Ask<bool>(LocalizationManager.LoadLocalizationAssets));
    }

    /// <summary>Runs frames until a task has its result.</summary>
    protected static T Finish<T>(Task<T> task)
    {
        StepUntil(() => task.IsCompleted);
        return task.Result;
    }

    /// <summary>A message's content as it travels.</summary>
    protected static byte[] Write(Action<PacketWriter> write)
    {
        var writer = new PacketWriter();
        write(writer);
        return writer.ToArray();
    }
}
