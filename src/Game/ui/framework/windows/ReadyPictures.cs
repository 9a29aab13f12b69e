using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Keeps large pictures decoded for screens that open later. Their first frame would otherwise stand still.</summary>
public sealed class ReadyPictures(params IEnumerable<string> addresses) : Component
{
    private AssetHandle<Texture>[] _pictures = [];

    protected override void OnWake()
    {
        _pictures = [.. addresses.Select(Assets.Load<Texture>)];
        foreach (var picture in _pictures)
            picture.OnCompleted(static load => load.Result?.Preload().Forget());
    }

    protected override void OnDestroy()
    {
        foreach (var picture in _pictures)
            picture.Release();
    }
}
