using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Takes the place of the console while a test looks at what is logged.</summary>
public sealed class LogRecorder : ILogHandler, IDisposable
{
    private readonly ILogHandler _before = Log.Handler;
    private readonly List<(LogType Type, string Text)> _lines = [];

    public LogRecorder() => Log.Handler = this;

    public IReadOnlyList<(LogType Type, string Text)> Lines
    {
        get
        {
            lock (_lines)
                return [.. _lines];
        }
    }

    public void LogFormat(LogType type, object? context, string format, params object?[] args) =>
        Add(type, ConsoleLogHandler.Format(format, args));

    public void LogException(Exception exception, object? context) => Add(LogType.Exception, exception.Message);

    public void Dispose() => Log.Handler = _before;

    private void Add(LogType type, string text)
    {
        lock (_lines)
            _lines.Add((type, text));
    }
}
