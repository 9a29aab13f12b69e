using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// Uploads textures to the graphics card ahead of their use, one a frame. An effect would otherwise upload all of its own at once.
/// </summary>
internal sealed class PictureUploads
{
    private readonly HashSet<Texture> _known = [];
    private readonly Queue<(Texture Picture, Task Decoding)> _waiting = [];

    public void Add(Texture picture)
    {
        if (_known.Add(picture))
            _waiting.Enqueue((picture, picture.Preload()));
    }

    public void UploadNext()
    {
        if (_waiting.TryPeek(out var next) && next.Decoding.IsCompleted)
            _waiting.Dequeue().Picture.Upload();
    }
}
