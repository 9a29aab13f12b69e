namespace MonsterFive.Engine;

/// <summary>
/// An event whose handlers run at once, in the order added. One that is added or removed during a raise counts from the next raise on.
/// </summary>
public sealed class GameEvent : GameEventBase<Action>
{
    public void Raise()
    {
        foreach (var handler in Handlers)
            handler();
    }
}

/// <inheritdoc cref="GameEvent"/>
public sealed class GameEvent<T> : GameEventBase<Action<T>>
{
    public void Raise(T value)
    {
        foreach (var handler in Handlers)
            handler(value);
    }
}

/// <inheritdoc cref="GameEvent"/>
public class GameEvent<T1, T2> : GameEventBase<Action<T1, T2>>
{
    public void Raise(T1 first, T2 second)
    {
        foreach (var handler in Handlers)
            handler(first, second);
    }
}
