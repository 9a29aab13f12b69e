using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A component that exists once and outlives scene loads. <see cref="Instance"/> finds it or makes it.</summary>
public abstract class SceneSingleton<T> : Component where T : SceneSingleton<T>, new()
{
    /// <summary>A duplicate takes its whole object with it, even if other components sit there.</summary>
    public bool destroyObject;

    private static T? _instance;

    private bool _initialized;

    public static T Instance
    {
        get
        {
            CreateInstance();
            return _instance!;
        }
    }

    /// <summary>
    /// Whether an instance was ever destroyed. What may run while the game shuts down asks this first, since
    /// <see cref="Instance"/> would make a new one.
    /// </summary>
    public static new bool IsDestroyed { get; private set; }

    public static void CreateInstance()
    {
        if (!_instance.IsNullOrDestroyed())
            return;
        var instance = Scenes.Find<T>() ?? Scenes.Add(new SceneObject(typeof(T).Name)).Add<T>();
        _instance = instance;
        if (instance._initialized)
            return;
        instance._initialized = true;
        instance.InitializeSigleton();
    }

    /// <summary>Once, when the instance is first asked for.</summary>
    protected virtual void InitializeSigleton() { }

    /// <summary>In place of <see cref="OnWake"/>, which a duplicate does not survive.</summary>
    protected virtual void OnWakeSingleton() { }

    protected virtual void OnDestroySingleton() { }

    protected sealed override void OnWake()
    {
        if (_instance.IsNullOrDestroyed() || _instance == this)
        {
            Scenes.Keep(Object);
            OnWakeSingleton();
        }
        else if (destroyObject || IsAloneOnItsObject())
        {
            Object.Destroy();
        }
        else
        {
            Destroy();
        }
    }

    protected override void OnDestroy()
    {
        if (_instance != this)
            return;
        IsDestroyed = true;
        OnDestroySingleton();
    }

    // The engine's own components (canvas, sound source) do not count: nothing else would use them.
    private bool IsAloneOnItsObject() =>
        Object.Components.All(other => other == this || other.GetType().Assembly == typeof(Component).Assembly);
}
