using System.Diagnostics;

namespace MonsterFive.Engine;

/// <summary>
/// Follows a sound device, which takes much at once in a quick row of calls and then pauses. It knows which moment each sample stands for,
/// and notices when the device had to wait for the next row.
/// </summary>
/// <param name="buffer">What the device holds ready, in milliseconds.</param>
internal sealed class DeviceClock(int buffer)
{
    /// <summary>In milliseconds. Calls of one row are closer to each other.</summary>
    private const int LeastPause = 2;

    /// <summary>Only a busy machine leaves more gaps than this, one after the other.</summary>
    private const int GapsTolerated = 2;

    /// <summary>In seconds. Gaps that are closer come from one moment of loading, and those further apart from several.</summary>
    private const int LeastDistance = 2;
    private const int MostDistance = 10;

    /// <summary>
    /// A row is three quarters of the buffer, and the library takes it before the buffer is empty. After a pause of this length the device
    /// has run dry or is about to.
    /// </summary>
    private readonly long _longestPause = Stopwatch.Frequency * buffer * 5 / 4 / 1000;

    private long _lastCall;
    private long _rowStart;
    private long _next;
    private long _lastGap;
    private int _gaps;

    public bool KeepsRunningDry => _gaps > GapsTolerated;

    /// <summary>
    /// Gives the timestamp that the first of the next frames stands for. A row stands for the time since the row before, so that sounds
    /// keep their distance.
    /// </summary>
    public long Advance(long now, int frames)
    {
        if (now - _lastCall > Stopwatch.Frequency * LeastPause / 1000)
            BeginRow(now);
        _lastCall = now;
        var start = _next;
        _next += Stopwatch.Frequency * frames / AudioOutput.Rate;
        return start;
    }

    private void BeginRow(long now)
    {
        if (now - _rowStart > _longestPause && _rowStart > 0)
            NoteGap(now);
        _next = _rowStart;
        _rowStart = now;
    }

    private void NoteGap(long now)
    {
        var distance = (now - _lastGap) / Stopwatch.Frequency;
        if (distance < LeastDistance)
            return;
        _gaps = distance < MostDistance ? _gaps + 1 : 1;
        _lastGap = now;
    }
}
