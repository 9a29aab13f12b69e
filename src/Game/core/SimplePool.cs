using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>An object pool: reuses copies of one template. A copy is free while it is not active in the scene.</summary>
public class SimplePool
{
    public readonly List<SceneObject> pool = [];

    public Template pooledObject;
    public int poolSize;

    /// <summary>Whether to make another copy when all are in use.</summary>
    public bool willGrow;

    private readonly SceneObject? _parent;
    private readonly bool _keepPosition;

    public SimplePool(Template template, int size, bool grow = true, SceneObject? parent = null, bool keepPosition = false)
    {
        pooledObject = template;
        poolSize = size;
        willGrow = grow;
        _parent = parent;
        _keepPosition = keepPosition;
        for (var i = 0; i < size; i++)
            Grow().Active = false;
    }

    /// <summary>Number of free copies.</summary>
    public int Count => pool.Count - GetActiveCount();

    /// <summary>A free copy, switched on; null when all are in use and the pool may not grow.</summary>
    public SceneObject? Get()
    {
        if (FindFree() is not { } copy)
            return willGrow ? Grow() : null;
        copy.Active = true;
        return copy;
    }

    /// <inheritdoc cref="Get()"/>
    public SceneObject? Get(Vector3 position, Quaternion rotation)
    {
        if (FindFree() is { } free)
        {
            free.Position = position;
            free.Rotation = rotation;
            free.Active = true;
            return free;
        }
        if (!willGrow)
            return null;
        var copy = pooledObject.Instantiate(position, rotation);
        pool.Add(copy);
        return copy;
    }

    public void DisableAll()
    {
        foreach (var copy in pool)
            copy.Active = false;
    }

    public int GetActiveCount()
    {
        var count = 0;
        foreach (var copy in pool)
            count += copy.ActiveInHierarchy ? 1 : 0;
        return count;
    }

    private SceneObject? FindFree()
    {
        foreach (var copy in pool)
        {
            if (!copy.ActiveInHierarchy)
                return copy;
        }
        return null;
    }

    private SceneObject Grow()
    {
        var copy = _parent == null ? pooledObject.Instantiate() : pooledObject.Instantiate(_parent);
        if (!_keepPosition)
        {
            copy.LocalPosition = Vector3.Zero;
            copy.LocalScale = Vector3.One;
        }
        pool.Add(copy);
        return copy;
    }
}
