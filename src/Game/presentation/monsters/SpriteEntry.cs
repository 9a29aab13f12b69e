using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Another drawing of a monster, with the mask and the light that belong to it.</summary>
public class SpriteEntry
{
    public AssetReference baseSpriteRef = new(null);
    public AssetReference maskTextureRef = new(null);
    public AssetReference lightingTextureRef = new(null);
}

/// <summary>A monster's other drawings by name.</summary>
public class SecondarySpriteDictionary : Dictionary<string, SpriteEntry>;
