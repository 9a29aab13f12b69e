/*
 * Takes the place of Log.Handler when constructed and puts the former handler back when disposed,
 * so recorders that overlap must be disposed in reverse order.
 */
namespace MonsterFive.Engine.Tests;

/// <summary>Collects the log's lines until it is disposed.</summary>
public sealed class RecordingLog : ILogHandler, IDisposable
{
    private readonly ILogHandler _before = Log.Handler;

    public RecordingLog() => Log.Handler = this;

    public List<string> Texts { get; } = [];

    public void LogFormat(LogType type, object? context, string format, params object?[] args) =>
        Texts.Add(ConsoleLogHandler.Format(format, args));

    /// <summary>
    /// Keeps the message only, without the exception's type.
    /// </summary>
    public void LogException(Exception exception, object? context) => Texts.Add(exception.Message);

    public void Dispose() => Log.Handler = _before;
}
