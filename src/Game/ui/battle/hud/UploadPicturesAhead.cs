using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Readies the pictures of all that is hidden below its object, one a frame, so that no frame is long when they appear.</summary>
internal sealed class UploadPicturesAhead : UIComponent
{
    private readonly PictureUploads _uploads = new();

    protected override void OnStart()
    {
        foreach (var image in Object.GetAllInChildren<Image>(includeInactive: true))
        {
            if (image.Sprite is { } sprite)
                _uploads.Add(sprite.Texture);
        }
    }

    protected override void OnStep() => _uploads.UploadNext();
}
