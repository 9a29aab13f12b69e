namespace MonsterFive.Engine;

/// <summary>Three channels with levels in decibels: sound and music under master. -80 and below is silence.</summary>
public sealed class AudioMixer
{
    public AudioMixer()
    {
        Sound = new(Master);
        Music = new(Master);
    }

    public AudioGroup Master { get; } = new();

    public AudioGroup Sound { get; }

    public AudioGroup Music { get; }

    /// <summary>False if there is no parameter of this name.</summary>
    public bool SetLevel(string parameter, float decibels)
    {
        if (Find(parameter) is not { } group)
            return false;
        group.Decibels = decibels;
        return true;
    }

    /// <summary>0, the full level, for an unknown name.</summary>
    public float GetLevel(string parameter) => Find(parameter)?.Decibels ?? 0;

    private AudioGroup? Find(string parameter) => parameter switch
    {
        "MasterVolume" => Master,
        "SoundVolume" => Sound,
        "MusicVolume" => Music,
        _ => null,
    };
}
