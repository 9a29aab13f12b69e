namespace MonsterFive.Engine;

/// <summary>The engine's log. Text without arguments is written as it stands, braces included.</summary>
public static class Log
{
    /// <summary>What writes the lines. A replacement may pass them on to the original.</summary>
    public static ILogHandler Handler { get; set; } = new ConsoleLogHandler();

    /// <summary>From the least to the most severe: Log, Warning, Assert, Error. Exceptions are always logged.</summary>
    public static LogType MinimumType { get; set; } = LogType.Log;

    /// <summary>Raised for each line that is logged, on the thread that wrote it, whichever handler is installed.</summary>
    public static event Action<LogType, string>? LineWritten;

    public static void Info(string format, params object?[] args) => Write(LogType.Log, format, args);

    public static void Warning(string format, params object?[] args) => Write(LogType.Warning, format, args);

    public static void Error(string format, params object?[] args) => Write(LogType.Error, format, args);

    public static void Exception(Exception exception, object? context = null)
    {
        Handler.LogException(exception, context);
        LineWritten?.Invoke(LogType.Exception, exception.ToString());
    }

    public static void Write(LogType type, string format, params object?[] args)
    {
        if (!Passes(type))
            return;
        Handler.LogFormat(type, null, format, args);
        LineWritten?.Invoke(type, ConsoleLogHandler.Format(format, args));
    }

    private static bool Passes(LogType type)
    {
        if (type == LogType.Exception)
            return true;
        return MinimumType != LogType.Exception && type <= MinimumType;
    }
}
