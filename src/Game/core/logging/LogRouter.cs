using MonsterFive.Engine;
using NLog;
using NLog.Config;
using NLog.Targets;

namespace MonsterFive;

/// <summary>Once installed, sends every log line to "log.txt" in the data folder as well as to the console.</summary>
public sealed class LogRouter : ILogHandler
{
    public const string FileName = "log.txt";

    private const string LoggerName = "Default";
    private const long MaxFileBytes = 9_000_000;

    private readonly ILogHandler _console = Log.Handler;
    private bool _initialized;

    internal LogRouter()
    {
    }

    public static LogRouter Instance { get; } = new();

    public static Logger Logger => LogManager.GetLogger(LoggerName);

    public static string FilePath => Path.Combine(Files.DataFolder, FileName);

    /// <summary>Takes the place of the log's handler. A second call does nothing.</summary>
    public void Initialize()
    {
        if (_initialized)
            return;
        DeleteFormerFile();
        var configuration = new LoggingConfiguration();
        configuration.AddRuleForAllLevels(new OwnersFileTarget("logfile")
        {
            FileName = FilePath,
            // The library's own layout would write the text of an exception twice.
            Layout = "${longdate}|${level:uppercase=true}|${logger}|${message}",
            AutoFlush = true,
            ArchiveAboveSize = MaxFileBytes,
            ArchiveFileName = Path.ChangeExtension(FilePath, ".old.txt"),
            MaxArchiveFiles = 1,
        });
        configuration.AddRuleForAllLevels(new ConsoleLogTarget(_console) { Name = "console" });
        LogManager.Configuration = configuration;
        Log.Handler = this;
        _initialized = true;
    }

    public void LogFormat(LogType type, object? context, string format, params object?[] args)
    {
        var entry = new LogEventInfo(LevelOf(type), LoggerName, ConsoleLogHandler.Format(format, args));
        if (type is LogType.Error or LogType.Assert or LogType.Warning)
        {
            entry.Properties["StackTrace"] = Environment.StackTrace;
            entry.Properties[ConsoleLogTarget.Context] = context;
        }
        Logger.Log(entry);
    }

    public void LogException(Exception exception, object? context)
    {
        var entry = new LogEventInfo(LogLevel.Error, LoggerName, exception.ToString()) { Exception = exception };
        entry.Properties["StackTrace"] = exception.StackTrace;
        entry.Properties[ConsoleLogTarget.Context] = context;
        Logger.Log(entry);
    }

    /// <summary>Writes a whole object as JSON.</summary>
    public void LogJson(LogType type, object data) => Logger.Info("{@DataJson}", data);

    /// <summary>Each process starts a new log. If another program holds the file open, the lines are appended to the old one.</summary>
    private static void DeleteFormerFile()
    {
        try
        {
            Files.Delete(FilePath);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning("[LogRouter] the former log stays: {0}", exception.Message);
        }
    }

    private static LogLevel LevelOf(LogType type) => type switch
    {
        LogType.Error or LogType.Assert => LogLevel.Error,
        LogType.Warning => LogLevel.Warn,
        _ => LogLevel.Info,
    };

    private sealed class OwnersFileTarget(string name) : FileTarget(name)
    {
        /// <summary>The library would let all users of the machine read what it creates.</summary>
        protected override Stream CreateFileStream(string filePath, int bufferSize)
        {
            if (!Files.Exists(filePath))
                Files.WriteText(filePath, "");
            return base.CreateFileStream(filePath, bufferSize);
        }
    }
}
