namespace MonsterFive.Engine;

/// <summary>The handler-list operations that all kinds of <see cref="GameEvent"/> share.</summary>
internal static class HandlerList
{
    public static T[] Without<T>(T[] handlers, T handler) where T : Delegate
    {
        var index = Array.IndexOf(handlers, handler);
        return index < 0 ? handlers : [.. handlers[..index], .. handlers[(index + 1)..]];
    }
}
