namespace MonsterFive.Engine;

/// <summary>The list of handlers that all kinds of <see cref="GameEvent"/> share.</summary>
public abstract class GameEventBase<THandler> where THandler : Delegate
{
    private protected THandler[] Handlers { get; private set; } = [];

    public void Add(THandler handler) => Handlers = [.. Handlers, handler];

    public void Remove(THandler handler)
    {
        var index = Array.IndexOf(Handlers, handler);
        if (index >= 0)
            Handlers = [.. Handlers[..index], .. Handlers[(index + 1)..]];
    }

    public void RemoveAll() => Handlers = [];
}
