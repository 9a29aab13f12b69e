namespace MonsterFive.Engine;

/// <summary>
/// For one <c>foreach</c> on the main thread: the items that a list has now, whatever the loop does to it. It allocates nothing,
/// since the copies of all running loops lie on one stack.
/// </summary>
internal ref struct ListSnapshot<T>
{
    private static readonly List<T> Stack = [];

    private readonly int _start;
    private readonly int _end;
    private int _index;

    public ListSnapshot(List<T> list)
    {
        _start = Stack.Count;
        Stack.AddRange(list);
        _end = Stack.Count;
        _index = _start - 1;
    }

    public readonly T Current => Stack[_index];

    public readonly ListSnapshot<T> GetEnumerator() => this;

    public bool MoveNext() => ++_index < _end;

    public readonly void Dispose() => Stack.RemoveRange(_start, _end - _start);
}
