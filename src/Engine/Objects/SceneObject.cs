namespace MonsterFive.Engine;

/// <summary>
/// A node of the scene tree: a name, a transform, components and children.
/// A new one stays outside every scene, without any hook running, until it gets a parent there or <see cref="Scenes.Add"/> takes it.
/// </summary>
public partial class SceneObject : IDestroyable
{
    private readonly List<SceneObject> _children = [];
    private readonly List<Component> _components = [];
    private bool _active = true;
    private bool _mayBeEnabled;
    private bool _isEnding;

    public SceneObject(string name = "Object") => Name = name;

    public string Name { get; set; }

    public string Tag { get; set; } = "";

    public int Layer { get; set; }

    public bool IsDestroyed { get; private set; }

    public bool IsInScene { get; private set; }

    public SceneObject? Parent { get; private set; }

    public SceneObject Root => Parent?.Root ?? this;

    public IReadOnlyList<SceneObject> Children
    {
        get => _children;
        init
        {
            foreach (var child in value)
                child.SetParent(this, keepPlace: false);
        }
    }

    public IReadOnlyList<Component> Components
    {
        get => _components;
        init
        {
            foreach (var component in value)
                Add(component);
        }
    }

    /// <summary>Its own flag. Whether it really is active depends on its ancestors too.</summary>
    public bool Active
    {
        get => _active;
        set
        {
            if (_active == value || IsDestroyed)
                return;
            _active = value;
            if (value)
                ActivationTime = Clock.GameTime;
            if (IsInScene && (Parent?.ActiveInHierarchy ?? true))
                SetActivity(value);
            Parent?.OnChildrenChanged();
        }
    }

    public bool ActiveInHierarchy { get; private set; }

    /// <summary>When <see cref="Active"/> was last switched on, by <see cref="Clock.GameTime"/>; negative infinity if never.</summary>
    internal double ActivationTime { get; private set; } = double.NegativeInfinity;

    public int SiblingIndex
    {
        get => Siblings.IndexOf(this);
        set
        {
            var siblings = Siblings;
            if (!siblings.Remove(this))
                return;
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            Parent?.OnChildrenChanged();
        }
    }

    private List<SceneObject> Siblings => Parent?._children ?? Scenes.RootsWith(this);

    public T Add<T>() where T : Component, new() => Add(new T());

    /// <summary>On an active object the component wakes and is enabled before this returns.</summary>
    public T Add<T>(T component) where T : Component
    {
        if (component.Object != null)
            throw new InvalidOperationException($"{component.GetType().Name} already sits on {component.Object.Name}");
        component.Object = this;
        if (_isEnding)
            return component;
        _components.Add(component);
        OnComponentsChanged();
        if (!IsInScene)
            return component;
        Enter(component);
        if (ActiveInHierarchy)
        {
            component.Wake();
            component.UpdateActivity();
        }
        return component;
    }

    /// <summary>Moves the object under another one, or to the top level of the scene.</summary>
    public void SetParent(SceneObject? parent, bool keepPlace = true)
    {
        if (_isEnding || parent == Parent || parent is { _isEnding: true })
            return;
        if (parent?.IsWithin(this) == true)
            throw new InvalidOperationException($"{Name} cannot stand below itself");
        var place = keepPlace ? (Position, Rotation, WorldScale) : default;
        var formerParent = Parent;
        Detach();
        Parent = parent;
        if (parent != null)
            parent._children.Add(this);
        else if (IsInScene)
            Scenes.AddRoot(this);
        MarkMoved();
        if (keepPlace)
        {
            Position = place.Position;
            Rotation = place.Rotation;
            LocalScale = parent == null ? place.WorldScale : MathX.Divide(place.WorldScale, parent.WorldScale);
        }
        formerParent?.OnChildrenChanged();
        OnParentChanged();
        parent?.OnChildrenChanged();
        if (parent is { IsInScene: true } && !IsInScene)
            EnterScene(this);
        else if (IsInScene)
            SetActivity(_active && (parent?.ActiveInHierarchy ?? true));
        if (IsInScene)
            AnnounceCanvasChange();
    }

    /// <summary>
    /// Takes effect before this returns: hooks run, routines end, the object leaves its parent.
    /// Whoever still holds a reference may use it without harm.
    /// </summary>
    public void Destroy()
    {
        if (_isEnding)
            return;
        var parent = Parent;
        MarkDestroyed();
        Detach();
        parent?.OnChildrenChanged();
    }

    /// <summary>Destroys the object after some seconds of game time.</summary>
    public void Destroy(float seconds) => DelayedDestruction.Add(this, seconds);

    public override string ToString() => Name;

    /// <summary>Calls <see cref="Component.OnCanvasChanged"/> on everything here and below.</summary>
    public void AnnounceCanvasChange()
    {
        foreach (var component in new ListSnapshot<Component>(_components))
            component.AnnounceCanvas();
        foreach (var child in new ListSnapshot<SceneObject>(_children))
            child.AnnounceCanvasChange();
    }

    /// <summary>
    /// Brings objects with all below them into the scene. Everything is there before the first component wakes, and awake before
    /// the first is enabled.
    /// </summary>
    internal static void EnterScene(params ReadOnlySpan<SceneObject> items)
    {
        foreach (var item in items)
            item.Register();
        foreach (var item in items)
        {
            if (item._active && (item.Parent?.ActiveInHierarchy ?? true))
                item.MarkActivity(true);
        }
        foreach (var item in items)
            item.WakeAll();
        foreach (var item in items)
            item.AnnounceActivity();
    }

    internal void Forget(Component component)
    {
        _components.Remove(component);
        OnComponentsChanged();
        if (IsInScene)
            Leave();
    }

    /// <summary>The object has another parent now, or none.</summary>
    protected virtual void OnParentChanged() { }

    /// <summary>A child came, went, moved among its siblings or was switched.</summary>
    protected virtual void OnChildrenChanged() { }

    protected virtual void OnComponentsChanged() { }

    private static void Enter(Component component)
    {
        TypeRegistry.Enter(component);
        HookTable.Enter(component);
    }

    private static void Leave()
    {
        TypeRegistry.Leave();
        HookTable.Leave();
    }

    private void Register()
    {
        if (IsInScene)
            return;
        IsInScene = true;
        foreach (var component in _components)
            Enter(component);
        foreach (var child in _children)
            child.Register();
    }

    private void SetActivity(bool active)
    {
        // Moved in the middle of a change, an object may have been marked and not told yet.
        if (ActiveInHierarchy != active)
            MarkActivity(active);
        if (active)
            WakeAll();
        AnnounceActivity();
    }

    private void MarkActivity(bool active)
    {
        ActiveInHierarchy = active;
        _mayBeEnabled |= active;
        foreach (var child in _children)
        {
            if (child is { _active: true, IsDestroyed: false })
                child.MarkActivity(active);
        }
    }

    // Hooks may add, remove or switch anything, hence the snapshots and the repeated checks.
    private void WakeAll()
    {
        foreach (var component in new ListSnapshot<Component>(_components))
        {
            if (ActiveInHierarchy)
                component.Wake();
        }
        foreach (var child in new ListSnapshot<SceneObject>(_children))
        {
            if (child.ActiveInHierarchy)
                child.WakeAll();
        }
    }

    private void AnnounceActivity()
    {
        // An object that was inactive all along has no change to announce.
        if (!ActiveInHierarchy && !_mayBeEnabled)
            return;
        _mayBeEnabled = ActiveInHierarchy;
        foreach (var component in new ListSnapshot<Component>(_components))
        {
            if (component.IsAwake && !component.IsDestroyed)
                component.UpdateActivity();
            if (ActiveInHierarchy)
                continue;
            Routines.StopAll(component);
            component.OnDeactivated();
        }
        foreach (var child in new ListSnapshot<SceneObject>(_children))
            child.AnnounceActivity();
    }

    private void MarkDestroyed()
    {
        if (_isEnding)
            return;
        // From here on the object takes nothing new, or what a hook adds now would live on.
        _isEnding = true;
        foreach (var child in _children.ToArray())
            child.MarkDestroyed();
        foreach (var component in _components.ToArray())
            component.MarkDestroyed();
        IsDestroyed = true;
        ActiveInHierarchy = _mayBeEnabled = false;
        if (IsInScene)
            Leave();
        IsInScene = false;
    }

    private void Detach()
    {
        if (Parent != null)
            Parent._children.Remove(this);
        else
            Scenes.RemoveRoot(this);
        Parent = null;
    }
}
