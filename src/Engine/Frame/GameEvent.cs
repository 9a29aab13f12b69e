namespace MonsterFive.Engine;

/// <summary>
/// An event whose handlers run at once, in the order added. One that is added or removed during a raise counts from the next raise on.
/// </summary>
public sealed class GameEvent
{
    private Action[] _handlers = [];

    public void Add(Action handler) => _handlers = [.. _handlers, handler];

    public void Remove(Action handler) => _handlers = HandlerList.Without(_handlers, handler);

    public void RemoveAll() => _handlers = [];

    public void Raise()
    {
        foreach (var handler in _handlers)
            handler();
    }
}

/// <inheritdoc cref="GameEvent"/>
public sealed class GameEvent<T>
{
    private Action<T>[] _handlers = [];

    public void Add(Action<T> handler) => _handlers = [.. _handlers, handler];

    public void Remove(Action<T> handler) => _handlers = HandlerList.Without(_handlers, handler);

    public void RemoveAll() => _handlers = [];

    public void Raise(T value)
    {
        foreach (var handler in _handlers)
            handler(value);
    }
}

/// <inheritdoc cref="GameEvent"/>
public class GameEvent<T1, T2>
{
    private Action<T1, T2>[] _handlers = [];

    public void Add(Action<T1, T2> handler) => _handlers = [.. _handlers, handler];

    public void Remove(Action<T1, T2> handler) => _handlers = HandlerList.Without(_handlers, handler);

    public void RemoveAll() => _handlers = [];

    public void Raise(T1 first, T2 second)
    {
        foreach (var handler in _handlers)
            handler(first, second);
    }
}
