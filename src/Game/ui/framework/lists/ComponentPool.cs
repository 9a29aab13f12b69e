using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>An object pool whose items are handed out and returned by hand, first in, first out.</summary>
public sealed class ComponentPool<T> : IDisposable where T : Component
{
    private readonly Queue<T> _itemsQueue = [];
    private readonly SceneObject _poolRoot = new($"[{typeof(T).Name}] Pool");
    private readonly Template _itemTemplate;
    private readonly SceneObject _parentObject;

    /// <param name="parent">Of the items that are handed out.</param>
    public ComponentPool(Template template, SceneObject parent, int capacity)
    {
        _itemTemplate = template;
        _parentObject = parent;
        _poolRoot.SetParent(parent, keepPlace: false);
        for (var i = 0; i < capacity; i++)
            Return(template.Make().Get<T>()!);
    }

    /// <summary>The items in the pool.</summary>
    public int Count => _itemsQueue.Count;

    public T GetNext()
    {
        if (!_itemsQueue.TryDequeue(out var item))
            return _itemTemplate.Instantiate(_parentObject).Get<T>()!;
        item.Object.SetParent(_parentObject, keepPlace: false);
        item.Object.Active = true;
        return item;
    }

    public void Return(T item)
    {
        item.Object.Active = false;
        item.Object.LocalRotation = Quaternion.Identity;
        item.Object.SetParent(_poolRoot, keepPlace: false);
        _itemsQueue.Enqueue(item);
    }

    /// <summary>Destroys the items in the pool; those handed out stay.</summary>
    public void Dispose()
    {
        _itemsQueue.Clear();
        _poolRoot.Destroy();
    }
}
