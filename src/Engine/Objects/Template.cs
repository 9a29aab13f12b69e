using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>A factory that makes a fresh, complete tree at every call.</summary>
public sealed class Template(Func<SceneObject> make)
{
    /// <summary>Makes a copy under a parent. The parent is set before anything wakes.</summary>
    public SceneObject Instantiate(SceneObject parent)
    {
        var copy = make();
        copy.SetParent(parent, keepPlace: false);
        return copy;
    }

    /// <summary>Makes a copy at the top level of the current scene.</summary>
    public SceneObject Instantiate() => Scenes.Add(make());

    public SceneObject Instantiate(Vector3 position, Quaternion rotation)
    {
        var copy = make();
        copy.LocalPosition = position;
        copy.LocalRotation = rotation;
        return Scenes.Add(copy);
    }

    /// <summary>Makes a copy that stays outside every scene.</summary>
    public SceneObject Make() => make();
}
