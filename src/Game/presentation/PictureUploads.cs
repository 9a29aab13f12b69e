using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Brings pictures to the graphics card one by one ahead of their use, where an effect would otherwise send all of its own in one frame.</summary>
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
