namespace MonsterFive.Engine;

/// <summary>
/// Keeps a server that runs faster than real time in step with a client, however little CPU time that gets. The server sends a
/// mark for each stretch of its time, and waits when too many are unanswered. The client answers a mark when it has handled all before
/// it and has itself run for as long. Each end of a connection has one of these; a server at normal speed sends no marks.
/// </summary>
internal sealed class Pace
{
    /// <summary>Seconds of game time that one mark stands for.</summary>
    private const float MarkTime = 0.25f;

    private const int MaxOpenMarks = 4;

    private int _openMarks;
    private float _time;

    public bool IsClientBehind => _openMarks >= MaxOpenMarks;

    /// <summary>The server's time has gone on. True if a mark is to be sent now.</summary>
    public bool AdvanceServer(float seconds)
    {
        _time += seconds;
        if (_time < MarkTime)
            return false;
        _time -= MarkTime;
        _openMarks++;
        return true;
    }

    public void ReceiveAnswer() => _openMarks = Math.Max(0, _openMarks - 1);

    public void ReceiveMark() => _openMarks++;

    /// <summary>The client's time has gone on. True if a mark is to be answered now.</summary>
    public bool AdvanceClient(float seconds)
    {
        if (_openMarks == 0)
            return false;
        _time += seconds;
        if (_time < MarkTime)
            return false;
        _time -= MarkTime;
        _openMarks--;
        return true;
    }
}
