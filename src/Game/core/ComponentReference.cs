using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Names a template whose object carries a certain component.</summary>
public class ComponentReference<T>(string? address) : AssetReference(address) where T : class
{
    /// <summary>Makes an object and answers its component; none if there is no such template. The object is destroyed like any other.</summary>
    public async Task<T?> InstantiateAsync(SceneObject? parent = null) => (await Instantiate(parent))?.Get<T>();
}
