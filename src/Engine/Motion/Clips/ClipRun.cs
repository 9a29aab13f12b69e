namespace MonsterFive.Engine;

/// <summary>The playback state of one clip in one player.</summary>
internal sealed class ClipRun
{
    private readonly SceneObject _root;
    private readonly PosePart?[] _parts;
    private readonly Action[][] _calls;
    private double _calledUntil;
    private int _version;

    public ClipRun(Clip clip, SceneObject root, Pose pose)
    {
        Clip = clip;
        End = clip.End;
        _root = root;
        _parts = [.. clip.Tracks.Select(track => track.Find(root, clip.Name) is { } value ? pose.GetPart(value) : null)];
        _calls = [.. clip.Calls.Select(call => call.Find(root, clip.Name))];
    }

    public Clip Clip { get; }

    public ClipEnd End { get; set; }

    /// <summary>Seconds since the start, all loops together.</summary>
    public double Time { get; private set; }

    public bool IsOver => Time >= Clip.Length;

    /// <summary>Jumps to a time. The calls of that very moment are still to come.</summary>
    public void Start(double time = 0)
    {
        CancelCalls();
        Time = time;
        _calledUntil = Math.BitDecrement(time);
    }

    /// <summary>Jumps to a time, and skips the calls up to it.</summary>
    public void Jump(double time) => Time = _calledUntil = time;

    /// <summary>Cancels the calls that are still to come.</summary>
    public void CancelCalls() => _version++;

    public void Advance(double seconds) => Time += seconds;

    /// <summary>Adds its movements at its current time to the pose.</summary>
    public void AddToPose()
    {
        var time = (float)(End == ClipEnd.Loop && Time > Clip.Length ? Time % Clip.Length : Time);
        for (var i = 0; i < _parts.Length; i++)
            _parts[i]?.Add(Clip.Tracks[i].At(time));
    }

    /// <summary>Applies its movements at its current time, whatever else the pose holds.</summary>
    public void Show()
    {
        AddToPose();
        foreach (var part in _parts)
            part?.Show();
    }

    public void Restore()
    {
        foreach (var part in _parts)
            part?.Restore();
    }

    /// <summary>Calls the methods whose time has come since it was last asked.</summary>
    public void Call()
    {
        if (_calls.Length == 0)
            return;
        var from = _calledUntil;
        var until = Time;
        var version = _version;
        _calledUntil = until;
        var begin = End == ClipEnd.Loop ? Math.Max(0, Math.Floor(from / Clip.Length)) * Clip.Length : 0;
        do
        {
            for (var i = 0; i < _calls.Length; i++)
            {
                var time = begin + Clip.Calls[i].Time;
                if (time > from && time <= until && !Call(_calls[i], version))
                    return;
            }
            begin += Clip.Length;
        }
        while (End == ClipEnd.Loop && begin <= until);
    }

    /// <returns>Whether the clip still plays on.</returns>
    private bool Call(Action[] methods, int version)
    {
        foreach (var method in methods)
        {
            Guarded.Run(method, _root);
            if (version != _version || _root.IsDestroyed)
                return false;
        }
        return true;
    }
}
