using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Lets events of a screen play a sound.</summary>
public class PlaySound : Component
{
    public void PlayOneShot(string clipName) => AudioManager.Instance.PlayOneShot(clipName);
}
