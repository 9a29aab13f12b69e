using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Plays a sound each time its object is shown. The sound outlasts the object.</summary>
public class PlaySoundOnEnable(AudioClip? clip) : Component
{
    protected override void OnEnable() => AudioManager.Instance.Play(clip, Object.Position);
}
