namespace MonsterFive;

/// <summary>Starts all its commands and calls back when each has reported its end.</summary>
public class AsyncCommandList(Action? completed)
{
    private readonly List<AsyncCommand> _commands = [];
    private int _pending;

    public void AddCommand(AsyncCommand command) => _commands.Add(command);

    public void Execute()
    {
        _pending = _commands.Count;
        foreach (var command in _commands)
            command.Execute();
    }

    public void OnCommandFinished()
    {
        if (--_pending <= 0)
            completed?.Invoke();
    }
}
