namespace MonsterFive.Engine;

/// <summary>The progress and result of loading a scene.</summary>
public sealed class SceneLoad
{
    private readonly bool _atOnce;
    private SceneObject[]? _roots;
    private Task _pictures = Task.CompletedTask;
    private Action<SceneLoad>? _completed;

    internal SceneLoad(string name, bool allowActivation, bool atOnce)
    {
        Name = name;
        AllowActivation = allowActivation;
        _atOnce = atOnce;
    }

    public string Name { get; }

    public bool AllowActivation { get; set; }

    /// <summary>0 to 0.9 while loading, 1 once the scene is active.</summary>
    public float Progress { get; private set; }

    public bool IsDone { get; private set; }

    public Exception? Error { get; private set; }

    /// <summary>Runs when the scene is active or has failed; at once if it is so already. Never after a cancelled load.</summary>
    public void OnCompleted(Action<SceneLoad> handler)
    {
        if (IsDone)
            handler(this);
        else
            _completed += handler;
    }

    /// <summary>Builds the scene outside the running one. True when it may take over.</summary>
    internal bool Prepare(Dictionary<string, Func<IEnumerable<SceneObject>>> factories)
    {
        if (_roots == null)
        {
            try
            {
                _roots = factories.TryGetValue(Name, out var make)
                    ? [.. make()]
                    : throw new KeyNotFoundException($"There is no scene \"{Name}\"");
            }
            catch (Exception exception)
            {
                Error = exception;
                return true;
            }
            Progress = 0.9f;
            if (!_atOnce)
            {
                // Reads the pictures ahead, or the scene's first frame would wait for all of them.
                var renderers = _roots.SelectMany(root => root.GetAllInChildren<Renderer>(includeInactive: true));
                _pictures = Task.WhenAll(renderers.Select(renderer => renderer.Preload()));
                return false;
            }
        }
        return AllowActivation && _pictures.IsCompleted;
    }

    internal SceneObject[] TakeRoots() => _roots!;

    internal void Cancel()
    {
        _completed = null;
        foreach (var root in _roots ?? [])
            root.Destroy();
    }

    internal void Complete()
    {
        IsDone = true;
        if (Error == null)
            Progress = 1;
        var handlers = _completed;
        _completed = null;
        foreach (var handler in handlers?.GetInvocationList().Cast<Action<SceneLoad>>() ?? [])
            Guarded.Run(handler, this);
    }
}
