namespace MonsterFive.Engine;

/// <summary>All clocks of the program, fed by one time provider.</summary>
public static class Clock
{
    public const float FixedTime = 0.02f;

    /// <summary>A longer frame counts as this long, so that a heavy load skips no animation.</summary>
    public const double MaxFrameTime = 0.1;

    private static double _fixedRest;

    public static TimeProvider Provider { get; set; } = TimeProvider.System;

    /// <summary>Seconds since the last frame.</summary>
    public static float FrameTime { get; private set; }

    /// <summary>The sum of all frame times.</summary>
    public static double GameTime { get; private set; }

    public static long FrameCount { get; private set; }

    /// <summary>Seconds that never jump, from an arbitrary start.</summary>
    public static double RealTime => Provider.GetTimestamp() / (double)Provider.TimestampFrequency;

    /// <summary>The device's local time.</summary>
    public static DateTime Now => Provider.GetLocalNow().DateTime;

    public static DateTime UtcNow => Provider.GetUtcNow().UtcDateTime;

    /// <summary>
    /// A date in the device's local time; one without a zone counts as UTC. The least and the greatest date are markers and stay.
    /// </summary>
    public static DateTime ToLocal(DateTime date) => date.Kind == DateTimeKind.Local || date == DateTime.MinValue || date == DateTime.MaxValue
        ? date
        : DateTime.SpecifyKind(TimeZoneInfo.ConvertTimeFromUtc(DateTime.SpecifyKind(date, DateTimeKind.Utc), Provider.LocalTimeZone), DateTimeKind.Local);

    internal static void Advance(double seconds)
    {
        FrameTime = (float)seconds;
        GameTime += seconds;
        FrameCount++;
    }

    /// <summary>How many fixed steps are due. What five cannot catch up with is dropped.</summary>
    internal static int TakeFixedSteps()
    {
        _fixedRest += FrameTime;
        var due = (int)(_fixedRest / FixedTime);
        _fixedRest -= due * (double)FixedTime;
        return Math.Min(due, 5);
    }
}
