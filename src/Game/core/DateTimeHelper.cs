using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The server's clock, as far as a server has told its time.</summary>
public static class DateTimeHelper
{
    private static TimeSpan _correction;

    public static DateTime UtcNow => Clock.UtcNow + _correction;

    public static void SetReferenceTime(DateTime serverTime)
    {
        _correction = serverTime - Clock.UtcNow;
        Log.Info("[DateTimeHelper - SetReferenceTime] - time correction span set to " + _correction);
    }
}
