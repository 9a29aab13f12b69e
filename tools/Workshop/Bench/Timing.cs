using System.Diagnostics;

namespace MonsterFive.Workshop;

/// <summary>The time and the allocated bytes of many runs.</summary>
public sealed class Timing
{
    private readonly List<double> _milliseconds = [];
    private readonly List<double> _bytes = [];
    private long _startTime;
    private long _startBytes;

    /// <summary>Milliseconds. The median is robust against other load on the machine.</summary>
    public double Median => GetMilliseconds(percentile: 50);

    /// <summary>Milliseconds.</summary>
    public double Longest => _milliseconds.Max();

    /// <summary>The mean, so it is 0 only if no run has allocated.</summary>
    public double BytesPerRun => _bytes.Average();

    public double GetMilliseconds(int percentile) => GetPercentile(_milliseconds, percentile);

    public double GetBytes(int percentile) => GetPercentile(_bytes, percentile);

    public void Start()
    {
        _startTime = Stopwatch.GetTimestamp();
        _startBytes = GC.GetAllocatedBytesForCurrentThread();
    }

    public void Stop()
    {
        var bytes = GC.GetAllocatedBytesForCurrentThread() - _startBytes;
        _milliseconds.Add(Stopwatch.GetElapsedTime(_startTime).TotalMilliseconds);
        _bytes.Add(bytes);
    }

    private static double GetPercentile(List<double> values, int percentile) => values.Order().ElementAt(values.Count * percentile / 100);
}
