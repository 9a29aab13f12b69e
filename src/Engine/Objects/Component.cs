using System.Collections;

namespace MonsterFive.Engine;

/// <summary>
/// A behaviour of a <see cref="SceneObject"/>. Subclasses override the hooks they need; nobody else calls those.
/// </summary>
public abstract class Component : IDestroyable
{
    private bool _enabled = true;
    private bool _announced;
    private bool _started;
    private bool _isEnding;
    private Action? _stopListening;

    /// <summary>The object it sits on; stays readable after destruction.</summary>
    public SceneObject Object { get; internal set; } = null!;

    public bool IsDestroyed { get; private set; }

    /// <summary>A disabled component still wakes, but gets no start, steps or pointer events.</summary>
    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value || IsDestroyed)
                return;
            _enabled = value;
            UpdateActivity();
        }
    }

    public bool IsActiveAndEnabled => _enabled && IsAwake && !IsDestroyed && Object.ActiveInHierarchy;

    internal bool IsAwake { get; private set; }

    /// <summary>Whether it gets its steps: started, enabled, and on an active object.</summary>
    internal bool IsRunning { get; private set; }

    /// <summary>Runs up to the first wait at once. Returns null, and runs nothing, on an inactive object.</summary>
    public Routine? StartRoutine(IEnumerator steps) => Routines.Start(this, steps);

    public void StopRoutine(Routine? routine) => routine?.Stop();

    public void StopAllRoutines() => Routines.StopAll(this);

    /// <summary>Removes only this component from its object.</summary>
    public void Destroy()
    {
        if (IsDestroyed)
            return;
        MarkDestroyed();
        Object?.Forget(this);
    }

    /// <summary>Subscribes until the component is destroyed, whether or not it ever wakes.</summary>
    protected void Listen<THandler>(GameEventBase<THandler>? source, THandler handler) where THandler : Delegate
    {
        if (source == null || IsDestroyed)
            return;
        source.Add(handler);
        _stopListening += () => source.Remove(handler);
    }

    /// <summary>Once, when first active in the hierarchy. The whole tree exists with its fields set.</summary>
    protected virtual void OnWake() { }

    /// <summary>Each time that the component becomes both enabled and part of an active object.</summary>
    protected virtual void OnEnable() { }

    protected virtual void OnDisable() { }

    /// <summary>Once, before the first step.</summary>
    protected virtual void OnStart() { }

    /// <summary>Every frame; <see cref="Clock.FrameTime"/> is the time since the last one.</summary>
    protected virtual void OnStep() { }

    /// <summary>As often as <see cref="Clock.FixedTime"/> has passed since the last frame, which may be never.</summary>
    protected virtual void OnFixedStep() { }

    /// <summary>After all steps, routines and tweens of the frame, for what plays movements.</summary>
    protected virtual void OnAnimate() { }

    /// <summary>After all steps, routines, tweens and animations of the frame.</summary>
    protected virtual void OnLateStep() { }

    /// <summary>After the camera has moved, for what faces it or follows a point of the world on the screen.</summary>
    protected virtual void OnCamera() { }

    /// <summary>The size of the object's rectangle has changed.</summary>
    protected virtual void OnSizeChanged() { }

    /// <summary>A canvas at or above the object was switched, the object got another parent, or the scene began.</summary>
    protected virtual void OnCanvasChanged() { }

    /// <summary>Once, if it ever woke.</summary>
    protected virtual void OnDestroy() { }

    /// <summary>The object is no longer active, whether or not the component is on.</summary>
    internal virtual void OnDeactivated() { }

    internal void Wake()
    {
        if (IsAwake || IsDestroyed)
            return;
        IsAwake = true;
        Guarded.Run(OnWake, this);
    }

    /// <summary>Calls <see cref="OnEnable"/> or <see cref="OnDisable"/> if the activity has changed since the last call.</summary>
    internal void UpdateActivity()
    {
        var active = IsActiveAndEnabled && !_isEnding;
        IsRunning = active && _started;
        if (active == _announced)
            return;
        _announced = active;
        // Clips switch objects in steady frames, so this makes no delegate.
        if (active)
            Guarded.Run(static component => component.OnEnable(), this, this);
        else
            Guarded.Run(static component => component.OnDisable(), this, this);
    }

    internal void Call(Hook hook)
    {
        try
        {
            switch (hook)
            {
                case Hook.Start:
                    IsRunning = _started = true;
                    OnStart();
                    break;
                case Hook.Step:
                    OnStep();
                    break;
                case Hook.FixedStep:
                    OnFixedStep();
                    break;
                case Hook.Animate:
                    OnAnimate();
                    break;
                case Hook.LateStep:
                    OnLateStep();
                    break;
                case Hook.Camera:
                    OnCamera();
                    break;
            }
        }
        catch (Exception exception)
        {
            Log.Exception(exception, this);
        }
    }

    internal void AnnounceSize()
    {
        // Bars change their size every frame, so this makes no delegate.
        if (IsAwake && !IsDestroyed)
            Guarded.Run(static component => component.OnSizeChanged(), this, this);
    }

    internal void AnnounceCanvas()
    {
        if (IsAwake && !IsDestroyed)
            Guarded.Run(static component => component.OnCanvasChanged(), this, this);
    }

    internal void MarkDestroyed()
    {
        if (_isEnding)
            return;
        _isEnding = true;
        if (_announced)
        {
            _announced = false;
            Guarded.Run(OnDisable, this);
        }
        IsRunning = false;
        IsDestroyed = true;
        Routines.StopAll(this);
        _stopListening?.Invoke();
        _stopListening = null;
        if (IsAwake)
            Guarded.Run(OnDestroy, this);
    }
}
