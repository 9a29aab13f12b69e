using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>An object that a projectile shows when asked for it by name.</summary>
public class CustomProjectileEvent
{
    public string name = "";

    /// <summary>It flies along. Otherwise it stays where it appeared.</summary>
    public bool attachToProjectileObject;
    public AssetReference prefabRef = new(null);
}
