using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The server's clock, which need not agree with this machine's <see cref="Clock"/>.</summary>
public static class DateTimeHelper
{
    private static TimeSpan _correction;

    /// <summary>The server's time; this machine's until a server has told its own.</summary>
    public static DateTime UtcNow => Clock.UtcNow + _correction;

    public static void SetReferenceTime(DateTime serverTime)
    {
        _correction = serverTime - Clock.UtcNow;
        Log.Info("[DateTimeHelper - SetReferenceTime] - time correction span set to " + _correction);
    }
}
