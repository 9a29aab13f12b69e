namespace MonsterFive.Engine.Tests;

public class LogTests
{
    [Theory]
    [InlineData(LogType.Log, "Error Assert Warning Log Exception")]
    [InlineData(LogType.Warning, "Error Assert Warning Exception")]
    [InlineData(LogType.Assert, "Error Assert Exception")]
    [InlineData(LogType.Error, "Error Exception")]
    [InlineData(LogType.Exception, "Exception")]
    public void MinimumTypeDropsWhatLiesBelowIt(LogType minimum, string passing)
    {
        var lines = new RecordingHandler();
        var (handler, type) = (Log.Handler, Log.MinimumType);
        try
        {
            (Log.Handler, Log.MinimumType) = (lines, minimum);
            foreach (var each in Enum.GetValues<LogType>())
                Log.Write(each, "line");
        }
        finally
        {
            (Log.Handler, Log.MinimumType) = (handler, type);
        }
        Assert.Equal(passing, string.Join(" ", lines.Types));
    }

    [Fact]
    public void MalformedFormatIsWrittenRaw() =>
        Assert.Equal("{0} {", ConsoleLogHandler.Format("{0} {", ["a"]));

    private sealed class RecordingHandler : ILogHandler
    {
        public List<LogType> Types { get; } = [];

        public void LogFormat(LogType type, object? context, string format, params object?[] args) => Types.Add(type);

        public void LogException(Exception exception, object? context) => Types.Add(LogType.Exception);
    }
}
