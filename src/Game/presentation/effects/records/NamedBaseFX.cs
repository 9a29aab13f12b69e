using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>An effect and a sound that a skill, a buff or a monster's clip asks for by name.</summary>
public class NamedBaseFX
{
    public string name = "";
    public BaseFXReference baseFXRef = new(null);
    public AudioClip? customSFX;
}
