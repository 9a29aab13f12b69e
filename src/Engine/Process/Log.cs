namespace MonsterFive.Engine;

/// <summary>The engine's log. Text without arguments is written as it stands, braces included.</summary>
public static class Log
{
    /// <summary>What writes the lines. A replacement may call the original on.</summary>
    public static ILogHandler Handler { get; set; } = new ConsoleLogHandler();

    /// <summary>Log lets all pass, Warning drops Log, Assert also Warning, Error also Assert; exceptions always pass.</summary>
    public static LogType MinimumType { get; set; } = LogType.Log;

    public static void Info(string format, params object?[] args) => Write(LogType.Log, format, args);

    public static void Warning(string format, params object?[] args) => Write(LogType.Warning, format, args);

    public static void Error(string format, params object?[] args) => Write(LogType.Error, format, args);

    public static void Exception(Exception exception, object? context = null) => Handler.LogException(exception, context);

    public static void Write(LogType type, string format, params object?[] args)
    {
        if (Passes(type))
            Handler.LogFormat(type, null, format, args);
    }

    private static bool Passes(LogType type)
    {
        if (type == LogType.Exception)
            return true;
        return MinimumType != LogType.Exception && type <= MinimumType;
    }
}
