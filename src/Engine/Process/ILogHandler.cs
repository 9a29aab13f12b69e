namespace MonsterFive.Engine;

/// <summary>A destination for log lines. Called from any thread.</summary>
public interface ILogHandler
{
    void LogFormat(LogType type, object? context, string format, params object?[] args);

    void LogException(Exception exception, object? context);
}
