namespace MonsterFive.Engine;

/// <summary>
/// A sound file. Its length is known at once; its samples are decoded on another thread when it is first heard.
/// A damaged file is silence.
/// </summary>
public sealed class AudioClip : IUnloadable
{
    private readonly string? _path;
    private volatile AudioSamples? _samples;
    private int _decoding;

    private AudioClip(string name, string? path, float length)
    {
        Name = name;
        _path = path;
        Length = length;
    }

    public string Name { get; }

    /// <summary>Seconds.</summary>
    public float Length { get; }

    public static AudioClip FromFile(string path)
    {
        var name = Path.GetFileNameWithoutExtension(path);
        try
        {
            using var file = Files.Open(path);
            if (OggInfo.ReadLength(file) is { } length)
                return new(name, path, length);
            Log.Error("Damaged sound: {0}", path);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error("Sound cannot be read: {0} ({1})", path, exception.Message);
        }
        return new(name, null, 0);
    }

    public void Unload()
    {
        _samples = null;
        _decoding = 0;
    }

    /// <summary>The samples, or null while they are being decoded. Callable from any thread.</summary>
    internal AudioSamples? GetSamples()
    {
        if (_samples == null && Interlocked.Exchange(ref _decoding, 1) == 0)
            Task.Run(() => _samples = Decode());
        return _samples;
    }

    private AudioSamples Decode()
    {
        if (_path == null)
            return AudioSamples.None;
        try
        {
            if (AudioSamples.Decode(Files.ReadBytes(_path)) is { } samples)
                return samples;
            Log.Error("Damaged sound: {0}", _path);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error("Sound cannot be read: {0} ({1})", _path, exception.Message);
        }
        return AudioSamples.None;
    }
}
