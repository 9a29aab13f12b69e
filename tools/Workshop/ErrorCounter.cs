using MonsterFive.Engine;

namespace MonsterFive.Workshop;

/// <summary>Counts the errors and exceptions that are logged until it is disposed.</summary>
internal sealed class ErrorCounter : IDisposable
{
    private int _count;

    public ErrorCounter() => Log.LineWritten += OnLineWritten;

    public int Count => _count;

    public void Dispose() => Log.LineWritten -= OnLineWritten;

    private void OnLineWritten(LogType type, string text)
    {
        if (type is LogType.Error or LogType.Assert or LogType.Exception)
            Interlocked.Increment(ref _count);
    }
}
