using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Keeps large pictures on the graphics card for screens that open later. Their first frame would otherwise stand still.</summary>
public sealed class ReadyPictures(params IEnumerable<string> addresses) : Component
{
    /// <summary>Seconds after the loading screen. Until then the menu draws a portrait in each frame.</summary>
    private const double UploadDelay = 0.5;

    private readonly List<AssetHandle> _holds = [];
    private readonly PictureUploads _uploads = new();
    private double _uploadStart;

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
        if (LoadingScreenManager.Instance.IsShown)
            _uploadStart = Clock.GameTime + UploadDelay;
        else if (Clock.GameTime >= _uploadStart)
            _uploads.UploadNext();
    }

    protected override void OnDestroy()
    {
        foreach (var hold in _holds)
            hold.Release();
    }
}
