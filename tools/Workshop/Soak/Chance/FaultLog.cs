using System.Collections.Concurrent;
using MonsterFive.Engine;

namespace MonsterFive.Workshop;

/// <summary>
/// Replaces the log and collects faults: every exception that was thrown, in the game or its servers, and every error that trouble
/// on the servers does not explain.
/// </summary>
internal sealed class FaultLog : ILogHandler, IDisposable
{
    /// <summary>The game's answer to a name of blanks, which only the server refuses.</summary>
    private const string NameRefused = "Error setting player name in the tutorial";

    private const int RecentLines = 30;

    private readonly ILogHandler _former = Log.Handler;
    private readonly ConcurrentQueue<string> _faults = new();
    private readonly ConcurrentQueue<string> _recent = new();

    public FaultLog() => Log.Handler = this;

    public Func<bool> IsTroubleExpected { get; set; } = () => false;

    /// <summary>The game's last lines, the oldest first.</summary>
    public IEnumerable<string> Recent => _recent;

    public IEnumerable<string> TakeFaults()
    {
        while (_faults.TryDequeue(out var fault))
            yield return fault;
    }

    /// <summary>The servers warn of every refusal, so only their exceptions count, and what their store complains of.</summary>
    public void ReadServerLine(string line)
    {
        if (line.Contains("Exception", StringComparison.Ordinal) || line.StartsWith("[Store]", StringComparison.Ordinal))
            _faults.Enqueue("the servers logged " + line);
    }

    public void LogFormat(LogType type, object? context, string format, params object?[] args)
    {
        var line = ConsoleLogHandler.Format(format, args);
        _recent.Enqueue($"{DateTime.UtcNow:mm:ss.fff} {line}");
        if (_recent.Count > RecentLines)
            _recent.TryDequeue(out _);
        if (type is LogType.Error or LogType.Assert && format != NameRefused && !IsTroubleExpected())
            _faults.Enqueue("the game logged " + line);
    }

    public void LogException(Exception exception, object? context)
    {
        // The game logs a lost server as an exception that it never throws, so that it reaches the problem reports.
        var wasThrown = exception.StackTrace != null || exception.InnerException != null;
        if (wasThrown || !IsTroubleExpected())
            _faults.Enqueue(exception.ToString());
    }

    public void Dispose() => Log.Handler = _former;
}
