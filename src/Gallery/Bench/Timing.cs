using System.Diagnostics;

namespace MonsterFive.Gallery;

/// <summary>Times of many runs. Their median is robust against other load on the machine.</summary>
public sealed class Timing
{
    private readonly List<double> _milliseconds = [];
    private long _start;

    public double Median => _milliseconds.Order().ElementAt(_milliseconds.Count / 2);

    public void Start() => _start = Stopwatch.GetTimestamp();

    public void Stop() => _milliseconds.Add(Stopwatch.GetElapsedTime(_start).TotalMilliseconds);
}
