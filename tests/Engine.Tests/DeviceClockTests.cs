using System.Diagnostics;

namespace MonsterFive.Engine.Tests;

public sealed class DeviceClockTests
{
    private const int Buffer = 40;

    /// <summary>Milliseconds of sound that the device takes at once, in calls of 10.</summary>
    private const int Row = 30;

    private readonly DeviceClock _clock = new(Buffer);

    [Fact]
    public void ARowStandsForTheTimeSinceTheRowBefore()
    {
        Take(1000);
        Assert.Equal([1000, 1010, 1020], Take(1030));
        Assert.Equal([1030, 1040, 1050], Take(1062));
        Assert.Equal([1062, 1072, 1082], Take(1090));
    }

    [Theory]
    [InlineData(false, 30, 31, 48, 30, 30)]
    [InlineData(false, 90, 60, 90, 60, 90)]
    [InlineData(false, 90, 11000, 11000, 11000)]
    [InlineData(true, 90, 3000, 3000)]
    public void OnlyADeviceThatRunsDryAgainAndAgainNeedsMore(bool expected, params int[] pauses)
    {
        var time = 100_000;
        Take(time);
        foreach (var pause in pauses)
            Take(time += pause);
        Assert.Equal(expected, _clock.KeepsRunningDry);
    }

    /// <returns>What the calls stand for, in milliseconds.</returns>
    private int[] Take(int time) => [.. Enumerable.Range(0, Row / 10).Select(_ => TakeTenMilliseconds(time))];

    private int TakeTenMilliseconds(int time) =>
        (int)Math.Round(_clock.Advance(ToTicks(time), AudioOutput.Rate / 100) / (double)ToTicks(1));

    private static long ToTicks(int milliseconds) => Stopwatch.Frequency * milliseconds / 1000;
}
