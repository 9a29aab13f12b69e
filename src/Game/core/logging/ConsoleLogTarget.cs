/*
 * Passes each log event to the console handler it was given: as an exception with its context
 * object if it carries one, otherwise as rendered text under the matching log type.
 */
using MonsterFive.Engine;
using NLog;
using NLog.Targets;

namespace MonsterFive;

/// <summary>Hands what the logging library writes back to the console.</summary>
public sealed class ConsoleLogTarget : TargetWithLayout
{
    internal const string Context = "Context";

    /// <summary>
    /// Must be the handler from before LogRouter took over; the router itself would send each line
    /// back here endlessly.
    /// </summary>
    private readonly ILogHandler _console;

    public ConsoleLogTarget(ILogHandler console)
    {
        _console = console;
        Layout = "${message}";
    }

    protected override void Write(LogEventInfo logEvent)
    {
        if (logEvent.Exception == null)
            _console.LogFormat(TypeOf(logEvent.Level), null, RenderLogEvent(Layout, logEvent));
        else
            _console.LogException(logEvent.Exception, logEvent.Properties.TryGetValue(Context, out var context) ? context : null);
    }

    private static LogType TypeOf(LogLevel level)
    {
        if (level <= LogLevel.Info)
            return LogType.Log;
        return level == LogLevel.Warn ? LogType.Warning : LogType.Error;
    }
}
