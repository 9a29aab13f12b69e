namespace MonsterFive.Engine;

/// <summary>Runs the coroutines of data assets, which are not components themselves.</summary>
internal sealed class SingletonAssetRunner : Component
{
    private static SingletonAssetRunner? _current;

    public static SingletonAssetRunner Current
    {
        get
        {
            if (_current is { IsDestroyed: false })
                return _current;
            _current = new SingletonAssetRunner();
            Scenes.Keep(Scenes.Add(new SceneObject("Data assets") { Components = [_current] }));
            return _current;
        }
    }
}
