using System.Diagnostics.CodeAnalysis;

namespace MonsterFive.Engine;

public static class ObjectExtensions
{
    /// <summary>The one way to ask whether a reference has outlived its object. Takes interfaces and plain objects too.</summary>
    public static bool IsNullOrDestroyed([NotNullWhen(false)] this object? value) =>
        value is null or IDestroyable { IsDestroyed: true };

    /// <summary>Names an object in the middle of a layout, for whoever looks it up.</summary>
    public static T Named<T>(this T item, string name) where T : SceneObject
    {
        item.Name = name;
        return item;
    }

    /// <summary>Adds components to an object in the middle of a layout.</summary>
    public static T With<T>(this T item, params ReadOnlySpan<Component> components) where T : SceneObject
    {
        foreach (var component in components)
            item.Add(component);
        return item;
    }

    /// <summary>Deactivates an object in the middle of a layout.</summary>
    public static T Inactive<T>(this T item) where T : SceneObject
    {
        item.Active = false;
        return item;
    }

    public static T GetOrAdd<T>(this SceneObject item) where T : Component, new() => item.Get<T>() ?? item.Add<T>();
}
