namespace MonsterFive.Engine;

/// <summary>
/// Plays the states of a controller, driven by parameters. Disabled, it pauses. When its object is deactivated it resets: what it has
/// animated gets its own values back, and the next activation enters the first states. Until then no call has an effect.
/// </summary>
public sealed class Animator(AnimatorController controller) : Component
{
    private readonly Dictionary<string, float> _parameters = controller.SpeedParameters.ToDictionary(name => name, _ => 1f);
    private AnimatorController _controller = controller;
    private Pose _pose = new();
    private AnimatorLayerRun[] _layers = [];
    private bool _hasBegun;

    public float Speed { get; set; } = 1;

    /// <summary>Setting it enters the first states of the new one.</summary>
    public AnimatorController Controller
    {
        get => _controller;
        set
        {
            _controller = value;
            Rebind();
        }
    }

    public bool GetBool(string name) => GetFloat(name) != 0;

    public void SetBool(string name, bool value) => SetFloat(name, value ? 1 : 0);

    public float GetFloat(string name) => _parameters.GetValueOrDefault(name);

    public void SetFloat(string name, float value)
    {
        if (Begin())
            _parameters[name] = value;
    }

    /// <summary>Enters a state, even the current one. An unknown name changes nothing.</summary>
    /// <param name="layer">Null for the first that has the state.</param>
    /// <param name="position">0 to 1: where in the clip it begins.</param>
    public void Play(string state, int? layer = null, float position = 0)
    {
        if (!Begin())
            return;
        for (var i = 0; i < _layers.Length; i++)
        {
            if ((layer ?? i) == i && _layers[i].Enter(state, position))
                return;
        }
    }

    /// <summary>The current state and its normalized time: 1 at the end of its clip, and more in later loops.</summary>
    public (string Name, float Position) GetState(int layer = 0) =>
        Begin() ? (_layers[layer].State.Name, _layers[layer].Position) : (_controller.Layers[layer].States[0].Name, 0);

    /// <summary>Finds the animated objects again, and enters the first states.</summary>
    public void Rebind()
    {
        OnDeactivated();
        ResetParameters();
        _layers = [];
        _pose = new();
        Begin();
    }

    /// <summary>Advances by some seconds at once, and shows the result.</summary>
    public void Advance(float seconds)
    {
        if (!Begin())
            return;
        foreach (var layer in _layers)
            layer.Advance(this, seconds);
        _pose.Advance(seconds);
        Show();
    }

    protected override void OnEnable()
    {
        Begin();
        Show();
    }

    protected override void OnAnimate()
    {
        var seconds = Clock.FrameTime * Speed;
        foreach (var layer in _layers)
        {
            layer.TakeTransition(this);
            layer.Advance(this, layer.HasJustStarted ? 0 : seconds);
        }
        _pose.Advance(seconds);
        Show();
        foreach (var layer in _layers)
        {
            // A call may have switched the object off.
            if (_hasBegun)
                layer.Call();
        }
    }

    internal override void OnDeactivated()
    {
        if (!_hasBegun)
            return;
        _hasBegun = false;
        ResetParameters();
        foreach (var layer in _layers)
            layer.CancelCalls();
        _pose.Restore();
    }

    /// <summary>Enters the first states, unless that is done.</summary>
    /// <returns>Whether its object is active.</returns>
    private bool Begin()
    {
        if (IsDestroyed || Object is not { ActiveInHierarchy: true })
            return false;
        if (_hasBegun)
            return true;
        _hasBegun = true;
        if (_layers.Length == 0)
            _layers = [.. _controller.Layers.Select(layer => new AnimatorLayerRun(layer, Object, _pose))];
        foreach (var layer in _layers)
            layer.Begin();
        return true;
    }

    private void ResetParameters()
    {
        _parameters.Clear();
        foreach (var name in _controller.SpeedParameters)
            _parameters[name] = 1;
    }

    private void Show()
    {
        foreach (var layer in _layers)
            layer.AddToPose();
        _pose.Show();
    }
}
