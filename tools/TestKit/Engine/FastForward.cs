using System.Diagnostics;
using MonsterFive.Engine;

namespace MonsterFive.TestKit;

/// <summary>
/// Runs undrawn frames whose game time passes faster than real time by a factor, to keep up with servers of the same speed.
/// The wall clock stays as it is, and so do connection time-outs.
/// </summary>
public sealed class FastForward(double speed)
{
    /// <summary>Seconds of game time. Two taps in longer frames would be no double click.</summary>
    public const double MaxFrameTime = 0.1;

    private long _lastFrame = Stopwatch.GetTimestamp();

    public void Step()
    {
        Thread.Sleep(2);
        var now = Stopwatch.GetTimestamp();
        var passed = Stopwatch.GetElapsedTime(_lastFrame, now).TotalSeconds;
        _lastFrame = now;
        Frame.StepUndrawn(Math.Min(passed * speed, MaxFrameTime));
    }
}
