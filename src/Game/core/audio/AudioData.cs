using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Sounds by name.</summary>
public class AudioData : DataAsset
{
    public Dictionary<string, AudioClip> audioClips = [];

    /// <summary>All sounds of an asset folder, each under its file's name.</summary>
    public static AudioData FromFolder(string folder) =>
        new() { Name = folder, audioClips = Assets.GetAll<AudioClip>(folder).ToDictionary(clip => clip.Name) };
}
