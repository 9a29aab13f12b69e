using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

/// <summary>Collects the log lines, in place of the console, until it is disposed.</summary>
public sealed class LogRecorder : ILogHandler, IDisposable
{
    private readonly ILogHandler _original = Log.Handler;

    public LogRecorder() => Log.Handler = this;

    public List<string> Lines { get; } = [];

    public void LogFormat(LogType type, object? context, string format, params object?[] args) =>
        Lines.Add($"{type}: {ConsoleLogHandler.Format(format, args)}");

    public void LogException(Exception exception, object? context) => Lines.Add($"Exception: {exception.Message}");

    public void Dispose() => Log.Handler = _original;
}
