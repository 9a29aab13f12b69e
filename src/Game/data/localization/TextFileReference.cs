using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Names a file of localised texts.</summary>
public class TextFileReference(string? address) : AssetReference(address);
