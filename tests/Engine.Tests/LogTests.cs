/*
 * Checks which lines pass Log.MinimumType, which lines a LogRecorder keeps, and what a broken
 * format turns into. MinimumType is shared by the process, so the test that changes it restores
 * it.
 */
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
        var before = Log.MinimumType;
        using var log = new LogRecorder();
        try
        {
            Log.MinimumType = minimum;
            // GetValues goes by numeric value, which is not the order of severity: Exception comes
            // last but passes every minimum.
            foreach (var each in Enum.GetValues<LogType>())
                Log.Write(each, "line");
        }
        finally
        {
            Log.MinimumType = before;
        }
        Assert.Equal(passing.Split(' ').Select(type => type + ": line"), log.Lines);
    }

    [Fact]
    public async Task WhatAnEarlierTestHasLeftRunningIsNotRecorded()
    {
        var answer = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        LogRecorder.BeginTest();
        // Runs up to its await at once and so belongs to the test begun before; the next BeginTest
        // makes it a leftover.
        var leftover = WaitAndLog();
        LogRecorder.BeginTest();
        using var log = new LogRecorder();

        answer.SetResult();
        // Waiting here makes sure "late" has been written before the lines are compared.
        await leftover;
        Log.Error("own");
        Assert.Equal(["Error: own"], log.Lines);

        async Task WaitAndLog()
        {
            await answer.Task;
            Log.Error("late");
        }
    }

    [Fact]
    public void MalformedFormatIsWrittenRaw() =>
        Assert.Equal("{0} {", ConsoleLogHandler.Format("{0} {", ["a"]));
}
