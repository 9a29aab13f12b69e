using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Keeps large pictures on the graphics card for screens that open later. Their first frame would otherwise stand still.</summary>
public sealed class ReadyPictures(params IEnumerable<string> addresses) : Component
{
    private readonly List<AssetHandle> _holds = [];
    private readonly PictureUploads _uploads = new();

    protected override void OnWake()
    {
        foreach (var address in addresses)
        {
            _holds.Add(Assets.Load<Texture>(address));
            if (Assets.Get<Texture>(address) is { } picture)
                _uploads.Add(picture);
        }
    }

    protected override void OnStep()
    {
        var isPlayerWaiting = LoadingScreenManager.Instance.IsShown;
        if (!isPlayerWaiting)
            _uploads.UploadNext();
    }

    protected override void OnDestroy()
    {
        foreach (var hold in _holds)
            hold.Release();
    }
}
