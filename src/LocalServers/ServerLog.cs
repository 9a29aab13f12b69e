using Microsoft.Data.Sqlite;
using MonsterFive.Engine;

namespace MonsterFive.LocalServers;

/// <summary>
/// Limits repeated lines to one a minute, which also tells how often it has come. Otherwise a program that sends junk without pause
/// fills the disk, and a full disk the log.
/// </summary>
internal sealed class ServerLog(ILogHandler output) : ILogHandler
{
    private const double Interval = 60;

    private const int InputOutputError = 10;
    private const int DiskFull = 13;

    private readonly Lock _lock = new();
    private readonly Dictionary<string, Repeats> _repeats = [];

    public void LogFormat(LogType type, object? context, string format, params object?[] args)
    {
        var text = ConsoleLogHandler.Format(format, args);
        // Most warnings tell of a stranger, and differ only in the address.
        if (CountAndCheck(type == LogType.Warning ? format : text) is { } count)
            output.LogFormat(type, context, "{0}", count == 0 ? text : $"{text} ({count} more like it before)");
    }

    public void LogException(Exception exception, object? context)
    {
        if (exception is SqliteException { SqliteErrorCode: InputOutputError or DiskFull })
            LogFormat(LogType.Error, context, "[Store] nothing can be saved: {0}", exception.Message);
        else if (CountAndCheck(exception.ToString()) != null)
            output.LogException(exception, context);
    }

    /// <summary>How many such lines were left out since the last one; null if this one is left out too.</summary>
    private int? CountAndCheck(string kind)
    {
        lock (_lock)
        {
            var now = Clock.RealTime;
            if (_repeats.TryGetValue(kind, out var repeats) && now - repeats.Since < Interval)
            {
                repeats.Count++;
                return null;
            }
            foreach (var (old, _) in _repeats.Where(entry => now - entry.Value.Since >= Interval))
                _repeats.Remove(old);
            _repeats[kind] = new() { Since = now };
            return repeats?.Count ?? 0;
        }
    }

    private sealed class Repeats
    {
        public double Since;
        public int Count;
    }
}
