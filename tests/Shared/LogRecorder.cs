using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Collects the log lines as "Type: text", instead of the console, until it is disposed.</summary>
public sealed class LogRecorder : ILogHandler, IDisposable
{
    /// <summary>The test that has begun what now logs.</summary>
    private static readonly AsyncLocal<object?> Origin = new();

    private static volatile object? _test;

    private readonly ILogHandler _before = Log.Handler;
    private readonly List<string> _lines = [];

    public LogRecorder() => Log.Handler = this;

    /// <summary>From here on nothing is recorded that earlier tests have left running, like the wait for an answer.</summary>
    public static void BeginTest() => Origin.Value = _test = new();

    public IReadOnlyList<string> Lines
    {
        get
        {
            lock (_lines)
                return [.. _lines];
        }
    }

    /// <summary>Errors and exceptions.</summary>
    public IEnumerable<string> Errors => Lines.Where(line => line.StartsWith("Error:") || line.StartsWith("Exception:"));

    /// <summary>All but plain information.</summary>
    public IEnumerable<string> Complaints => Lines.Where(line => !line.StartsWith("Log:"));

    public void LogFormat(LogType type, object? context, string format, params object?[] args) =>
        Add($"{type}: {ConsoleLogHandler.Format(format, args)}");

    public void LogException(Exception exception, object? context) => Add($"Exception: {exception.Message}");

    public void Dispose() => Log.Handler = _before;

    private void Add(string line)
    {
        if (Origin.Value is { } origin && origin != _test)
            return;
        lock (_lines)
            _lines.Add(line);
    }
}
