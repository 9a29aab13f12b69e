using Newtonsoft.Json;

namespace MonsterFive.Engine;

/// <summary>Names an asset by its address. In JSON it is that text.</summary>
[JsonConverter(typeof(AssetReferenceConverter))]
public class AssetReference(string? address)
{
    public string Address { get; } = address ?? "";

    public bool IsSet => Address.Length > 0;
}
