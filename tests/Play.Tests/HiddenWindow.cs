using System.Collections.Concurrent;
using MonsterFive.Engine;
using MonsterFive.Game.Tests;

namespace MonsterFive.Play.Tests;

/// <summary>
/// A window that nobody sees, for all tests that look at pixels. It belongs to the thread that opened it, while xunit runs
/// tests on any.
/// </summary>
public sealed class HiddenWindow : IDisposable
{
    private readonly BlockingCollection<Action> _work = [];
    private readonly Thread _thread;
    private ClientState _state;

    public HiddenWindow()
    {
        _thread = new(() =>
        {
            foreach (var work in _work.GetConsumingEnumerable())
                work();
        });
        _thread.Start();
        Run(() =>
        {
            _state = new();
            Window.Open("Test", isHidden: true);
        });
    }

    public void Run(Action action)
    {
        var task = new Task(action);
        _work.Add(task.RunSynchronously);
        task.GetAwaiter().GetResult();
    }

    public void Dispose()
    {
        Run(_state.Dispose);
        Run(Window.Close);
        _work.CompleteAdding();
        _thread.Join();
    }
}
