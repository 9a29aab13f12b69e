namespace MonsterFive.Engine;

/// <summary>
/// Plays clips: one main clip, and any number of others once on top. Falls silent when its object is deactivated or destroyed.
/// </summary>
public sealed class AudioSource : Component
{
    private readonly List<AudioVoice> _voices = [];
    private AudioVoice? _main;
    private double _mainEnd;
    private double _onceEnd;

    public AudioClip? Clip { get; set; }

    public float Volume { get; set; } = 1;

    /// <summary>Changes the playback speed too; 1 is as recorded.</summary>
    public float Pitch { get; set; } = 1;

    /// <summary>Whether the main clip starts again at its end.</summary>
    public bool Loop { get; set; }

    public AudioGroup? Group { get; set; }

    /// <summary>By the game's clock, so that it is the same without a sound device.</summary>
    public bool IsPlaying => Clock.GameTime < Math.Max(_mainEnd, _onceEnd) || IsLooping;

    private bool IsLooping => Loop && _main != null;

    internal float HeardVolume => Volume * (Group?.Factor ?? 1);

    /// <summary>Plays the main clip from its beginning.</summary>
    public void Play()
    {
        _main?.Stop();
        _main = Clip == null ? null : Start(Clip, 1, isMain: true);
        _mainEnd = _main == null ? 0 : GetEnd(Clip!);
    }

    /// <summary>Plays a clip once, whatever else is playing.</summary>
    public void PlayOnce(AudioClip? clip, float volume = 1)
    {
        if (clip != null && Start(clip, volume, isMain: false) != null)
            _onceEnd = Math.Max(_onceEnd, GetEnd(clip));
    }

    /// <summary>Ends everything that it plays.</summary>
    public void Stop()
    {
        foreach (var voice in _voices)
            voice.Stop();
        _voices.Clear();
        _main = null;
        _mainEnd = 0;
        _onceEnd = 0;
    }

    protected override void OnDisable() => Stop();

    private double GetEnd(AudioClip clip) => Clock.GameTime + clip.Length / Math.Max(Pitch, 0.01);

    private AudioVoice? Start(AudioClip clip, float volume, bool isMain)
    {
        if (!IsActiveAndEnabled)
            return null;
        _voices.RemoveAll(static voice => voice.IsDone);
        var voice = new AudioVoice(this, clip, volume, mayLoop: isMain);
        if (AudioOutput.Add(voice))
            _voices.Add(voice);
        return voice;
    }
}
