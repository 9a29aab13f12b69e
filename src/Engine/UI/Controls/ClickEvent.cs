namespace MonsterFive.Engine;

/// <summary>An event with permanent listeners from its template, beside those that code adds and removes.</summary>
public sealed class ClickEvent
{
    private readonly GameEvent _bound = new();
    private readonly GameEvent _added = new();

    /// <summary>Adds a listener that belongs to the template and stays.</summary>
    public void Bind(Action listener) => _bound.Add(listener);

    public void Add(Action listener) => _added.Add(listener);

    public void Remove(Action listener) => _added.Remove(listener);

    /// <summary>Removes what code has added.</summary>
    public void RemoveAll() => _added.RemoveAll();

    public void Raise()
    {
        _bound.Raise();
        _added.Raise();
    }
}
