using Newtonsoft.Json;

namespace MonsterFive.Engine;

/// <summary>Names an asset by its address and remembers the load it started. In JSON it is the address alone.</summary>
[JsonConverter(typeof(AssetReferenceConverter))]
public class AssetReference(string? address)
{
    public string Address { get; } = address ?? "";

    public bool IsSet => Address.Length > 0;

    /// <summary>The load that it started last.</summary>
    public AssetHandle? Handle { get; private set; }

    /// <summary>Joins its load if that is still held, or starts one. Either way the caller releases the handle once.</summary>
    public AssetHandle<T> Load<T>() where T : class
    {
        if (Handle is AssetHandle<T> { IsValid: true } handle)
            return handle.Acquire();
        var started = Assets.Load<T>(Address);
        Handle = started;
        return started;
    }
}
