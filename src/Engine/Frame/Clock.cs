namespace MonsterFive.Engine;

/// <summary>All clocks of the program, fed by one time provider.</summary>
public static class Clock
{
    public const float FixedTime = 0.02f;

    /// <summary>
    /// A longer frame counts as this long, so that a heavy load skips no long animation. Down to three frames a second, the game keeps up
    /// with the battle server.
    /// </summary>
    public const double MaxFrameTime = 1 / 3.0;

    private static double _fixedRest;

    public static TimeProvider Provider { get; set; } = TimeProvider.System;

    /// <summary>Seconds since the last frame.</summary>
    public static float FrameTime { get; private set; }

    /// <summary>The sum of all frame times.</summary>
    public static double GameTime { get; private set; }

    public static long FrameCount { get; private set; }

    /// <summary>Monotonic seconds from an arbitrary start.</summary>
    public static double RealTime => Provider.GetTimestamp() / (double)Provider.TimestampFrequency;

    /// <summary>The one kind of date that the game keeps: local time jumps twice a year.</summary>
    public static DateTime UtcNow => Provider.GetUtcNow().UtcDateTime;

    /// <summary>A date that was read from a text. One without a zone counts as UTC.</summary>
    public static DateTime ToUtc(DateTime date) =>
        date.Kind == DateTimeKind.Local ? date.ToUniversalTime() : DateTime.SpecifyKind(date, DateTimeKind.Utc);

    internal static void Advance(double seconds)
    {
        FrameTime = (float)seconds;
        GameTime += seconds;
        FrameCount++;
    }

    /// <summary>How many fixed steps are due.</summary>
    internal static int TakeFixedSteps()
    {
        _fixedRest += FrameTime;
        var due = (int)(_fixedRest / FixedTime);
        _fixedRest -= due * (double)FixedTime;
        return due;
    }
}
