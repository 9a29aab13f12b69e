using MonsterFive.Engine;
using NLog;

namespace MonsterFive;

public partial class Battle
{
    /// <summary>Writes a log line with the battle's id, state and time.</summary>
    /// <param name="message">A template with a named placeholder for each argument.</param>
    public void Log(LogType logType, string message, params object?[] args)
    {
        var (logger, level) = logType switch
        {
            LogType.Error => (LogRouter.Logger, LogLevel.Error),
            LogType.Warning => (LogRouter.Logger, LogLevel.Warn),
            LogType.Log => (LogRouter.Logger, LogLevel.Info),
            _ => (LogManager.GetLogger(nameof(Battle)), LogLevel.Info),
        };
        var entry = LogEventInfo.Create(level, logger.Name, null, message, args);
        entry.Properties["BattleState"] = CurrentState?.ToString() ?? "null";
        entry.Properties["BattleTime"] = m_CurrentBattleTime.Value;
        entry.Properties["BattleId"] = GetID();
        logger.Log(entry);
    }

    public void LogError(string message, params object?[] args) => Log(LogType.Error, message, args);

    public void LogWarning(string message, params object?[] args) => Log(LogType.Warning, message, args);

    /// <summary>Debug lines are switched off.</summary>
    public void DebugLog(string message, params object?[] args) { }
}
