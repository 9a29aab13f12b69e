using System.Diagnostics;

namespace MonsterFive.Workshop;

/// <summary>Holds a hidden window to 60 frames a second as a screen would, so that other threads get the time that they have in the game.</summary>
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
