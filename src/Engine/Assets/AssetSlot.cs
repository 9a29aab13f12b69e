namespace MonsterFive.Engine;

/// <summary>One asset in one form, made at its first use and shared by all who hold it.</summary>
internal sealed class AssetSlot(Func<object> make, Func<Task>? prepare)
{
    private object? _value;
    private int _holders;

    /// <summary>How many slots somebody holds.</summary>
    public static int HeldCount { get; private set; }

    public object Value => _value ??= make();

    public bool IsHeld => _holders > 0;

    /// <summary>Starts the background reading without which making the value would block.</summary>
    public Task Prepare() => prepare?.Invoke() ?? Task.CompletedTask;

    public void Hold()
    {
        if (!IsHeld)
            HeldCount++;
        _holders++;
    }

    public void Release()
    {
        _holders--;
        if (!IsHeld)
            HeldCount--;
        UnloadIfFree();
    }

    public void UnloadIfFree()
    {
        if (IsHeld)
            return;
        if (_value is IUnloadable unloadable)
            unloadable.Unload();
        else
            _value = null;
    }
}
