namespace MonsterFive.Engine;

/// <summary>A record of the game's design that is found by its name.</summary>
public abstract class DataAsset
{
    /// <summary>The last part of its address, unless its maker gave it another name.</summary>
    public string Name { get; set; } = "";
}
