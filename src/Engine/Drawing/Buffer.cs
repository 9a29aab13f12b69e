using System.Runtime.CompilerServices;

namespace MonsterFive.Engine;

/// <summary>A list that keeps its memory when emptied and hands out its items by reference.</summary>
internal struct Buffer<T>(int capacity)
{
    private T[] _items = new T[capacity];

    public int Count;

    public readonly Span<T> Span => _items.AsSpan(0, Count);

    public readonly ref T Last => ref _items[Count - 1];

    public void Add(in T item) => Grow(1)[0] = item;

    /// <summary>Adds items that the caller fills.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public Span<T> Grow(int count)
    {
        if (Count + count > _items.Length)
            Array.Resize(ref _items, Math.Max(_items.Length * 2, Count + count));
        Count += count;
        return _items.AsSpan(Count - count, count);
    }
}
