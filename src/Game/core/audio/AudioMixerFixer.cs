using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Puts the sound source of its object on the sound channel.</summary>
public class AudioMixerFixer : Component
{
    protected override void OnWake()
    {
        if (Object.Get<AudioSource>() is { } source)
            source.Group = AudioManager.Instance.soundGroup;
    }
}
