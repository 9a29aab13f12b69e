namespace MonsterFive.Engine;

/// <summary>The engine's log. Text without arguments is written as it stands, braces included.</summary>
public static class Log
{
    /// <summary>What writes the lines. A replacement may call the original on.</summary>
    public static ILogHandler Handler { get; set; } = new ConsoleLogHandler();

    /// <summary>Log lets all pass, Warning drops Log, Assert also Warning, Error also Assert; exceptions always pass.</summary>
    public static LogType MinimumType { get; set; } = LogType.Log;

    /// <summary>Tells of each line that passes, on the thread that wrote it, whichever handler is installed.</summary>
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
