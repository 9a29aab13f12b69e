using System.Collections;

namespace MonsterFive.Engine;

/// <summary>A data asset of which the program has exactly one, made at its first use and kept to the end.</summary>
public abstract class SingletonAsset<T> : DataAsset where T : SingletonAsset<T>, new()
{
    private static T? _instance;

    public static T Instance
    {
        get
        {
            if (_instance != null)
                return _instance;
            _instance = new T { Name = typeof(T).Name };
            _instance.Initialize();
            return _instance;
        }
    }

    /// <summary>Runs a coroutine on an object that outlives scene loads.</summary>
    public Routine? StartRoutine(IEnumerator steps) => SingletonAssetRunner.Current.StartRoutine(steps);

    /// <summary>Once, when the instance is made. <see cref="Instance"/> already returns it.</summary>
    protected virtual void Initialize() { }
}
