using System.Diagnostics;

namespace MonsterFive.Workshop;

/// <summary>Limits a hidden window to 60 frames a second, so that other threads get as much time as in the game.</summary>
internal static class FramePace
{
    /// <summary>Seconds.</summary>
    public const double FrameTime = 1 / 60.0;

    /// <param name="start">The timestamp at which the frame began.</param>
    public static void WaitForEnd(long start)
    {
        var rest = TimeSpan.FromSeconds(FrameTime) - Stopwatch.GetElapsedTime(start);
        if (rest > TimeSpan.Zero)
            Thread.Sleep(rest);
    }
}
