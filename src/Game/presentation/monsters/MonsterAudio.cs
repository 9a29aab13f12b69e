using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The sounds of a monster.</summary>
public class MonsterAudio : Component
{
    /// <summary>The name of the race's own voice.</summary>
    public const string Cry = "Cry";

    public AudioData? audioData;
}
