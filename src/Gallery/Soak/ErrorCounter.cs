using MonsterFive.Engine;

namespace MonsterFive.Gallery;

/// <summary>Counts what is logged as an error on its way to the log.</summary>
internal sealed class ErrorCounter(ILogHandler log) : ILogHandler
{
    private int _count;

    public int Count => _count;

    public void LogFormat(LogType type, object? context, string format, params object?[] args)
    {
        if (type is LogType.Error or LogType.Assert)
            Interlocked.Increment(ref _count);
        log.LogFormat(type, context, format, args);
    }

    public void LogException(Exception exception, object? context)
    {
        Interlocked.Increment(ref _count);
        log.LogException(exception, context);
    }
}
