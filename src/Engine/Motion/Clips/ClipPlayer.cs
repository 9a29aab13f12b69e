namespace MonsterFive.Engine;

/// <summary>
/// Plays clips on its object, one at a time. Disabled, it pauses, and remembers what to play until it is enabled again.
/// </summary>
public class ClipPlayer : Component
{
    private readonly Dictionary<string, Clip> _clips = [];
    private readonly Dictionary<string, ClipRun> _runs = [];
    private readonly Pose _pose = new();
    private ClipRun? _run;
    private long _startFrame;
    private bool _isActivation = true;

    /// <summary>The first clip is the default.</summary>
    public ClipPlayer(params Clip[] clips)
    {
        foreach (var clip in clips)
            Add(clip);
        Default = clips.FirstOrDefault()?.Name;
    }

    /// <summary>What it plays when no name is given.</summary>
    public string? Default { get; set; }

    /// <summary>Plays the default clip each time its object becomes active, unless it was told to play another one.</summary>
    public bool PlaysOnActivation { get; init; }

    public float Speed { get; set; } = 1;

    /// <summary>How many clips it holds.</summary>
    public int Count => _clips.Count;

    public bool IsPlaying => _run != null;

    /// <summary>Seconds since the clip that plays began.</summary>
    protected double Elapsed => _run?.Time ?? 0;

    public bool Has(string name) => _clips.ContainsKey(name);

    /// <summary>Adds a clip, or replaces the one with the same name.</summary>
    public void Add(Clip clip, string? name = null)
    {
        name ??= clip.Name;
        Remove(name);
        _clips.Add(name, clip);
    }

    /// <summary>Removes a clip, and gives everything that it has moved its own value back.</summary>
    public void Remove(string name)
    {
        _clips.Remove(name);
        if (!_runs.Remove(name, out var run))
            return;
        if (_run == run)
            Stop();
        run.Restore();
    }

    /// <summary>Plays a clip from its start, instead of the current one.</summary>
    /// <param name="end">Null for the clip's own.</param>
    public void Play(string? name = null, ClipEnd? end = null)
    {
        if (Find(name) is not { } run)
            return;
        Stop();
        _run = run;
        _startFrame = Clock.FrameCount;
        run.End = end ?? run.Clip.End;
        run.Start();
    }

    /// <summary>Leaves everything where it is.</summary>
    public void Stop()
    {
        _run?.CancelCalls();
        _run = null;
    }

    /// <summary>Jumps to the end of a clip, and skips its calls.</summary>
    public void JumpToEnd(string? name = null)
    {
        if (Find(name) is { } run)
            Jump(run, run.Clip.Length);
    }

    protected void Jump(double time)
    {
        if ((_run ?? Find(null)) is { } run)
            Jump(run, time);
    }

    protected override void OnEnable()
    {
        var mayPlayDefault = Default != null && (_run == null || _run == _runs.GetValueOrDefault(Default));
        if (_isActivation && PlaysOnActivation && mayPlayDefault)
            Play();
        _isActivation = false;
        _run?.Show();
    }

    // One that a click has added starts after this frame's clips have run. The start of what it plays is drawn all the same.
    protected override void OnStart() => _run?.Show();

    protected override void OnAnimate()
    {
        if (_run is not { } run)
            return;
        if (_startFrame != Clock.FrameCount)
            run.Advance(Clock.FrameTime * Speed);
        run.Show();
        run.Call();
        if (_run == run && run is { IsOver: true, End: ClipEnd.Stop })
            _run = null;
    }

    internal override void OnDeactivated() => _isActivation = true;

    private static void Jump(ClipRun run, double time)
    {
        run.Jump(time);
        run.Show();
    }

    private ClipRun? Find(string? name)
    {
        name ??= Default ?? "";
        if (_runs.TryGetValue(name, out var run))
            return run;
        if (!_clips.TryGetValue(name, out var clip))
        {
            Log.Warning("{0} has no clip \"{1}\" to play", Object.Name, name);
            return null;
        }
        return _runs[name] = new ClipRun(clip, Object, _pose);
    }
}
