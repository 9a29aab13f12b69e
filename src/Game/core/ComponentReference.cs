using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// A reference to a template whose object carries a certain component. Each handle's result is that component; the load fails if
/// the template or the component is missing.
/// </summary>
public class ComponentReference<T>(string? address) : AssetReference(address) where T : class
{
    /// <summary>The component of a copy that stays outside every scene, to read its settings from.</summary>
    public AssetHandle<T> LoadAssetAsync() => Assets.Instantiate<T>(Address, template => template.Make());

    public AssetHandle<T> InstantiateAsync(Vector3 position, Quaternion rotation, SceneObject? parent = null) =>
        Assets.Instantiate<T>(Address, template =>
        {
            var copy = template.Make();
            copy.LocalPosition = position;
            copy.LocalRotation = rotation;
            return AddTo(parent, copy, keepPlace: true);
        });

    public AssetHandle<T> InstantiateAsync(SceneObject? parent = null, bool instantiateInWorldSpace = false) =>
        Assets.Instantiate<T>(Address, template => AddTo(parent, template.Make(), instantiateInWorldSpace));

    /// <summary>Destroys the object that the handle made.</summary>
    public void ReleaseInstance(AssetHandle<T> handle) => handle.Release();

    /// <summary>Whether the asset is a template whose object carries the component.</summary>
    public bool ValidateAsset(object? asset) => asset is Template template && template.Make().Get<T>() != null;

    private static SceneObject AddTo(SceneObject? parent, SceneObject copy, bool keepPlace)
    {
        if (parent == null)
            return Scenes.Add(copy);
        copy.SetParent(parent, keepPlace);
        return copy;
    }
}
