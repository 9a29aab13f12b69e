using MonsterFive.Engine;

namespace MonsterFive;

public static class NetTime
{
    /// <summary>The social session's clock: seconds that never go backwards. Readable from any thread.</summary>
    public static double Now => Clock.RealTime;
}
