namespace MonsterFive;

/// <summary>Waits for a number of tasks that report on the main thread, then calls back once: true if all succeeded.</summary>
public class SingleThreadBarrier(int tasks, Action<bool> completed)
{
    private int _outstanding = tasks;
    private bool _allSucceeded = true;

    /// <summary>Told at every report, with the number of tasks still outstanding.</summary>
    public event Action<int>? NotificationReceived;

    public bool Done { get; private set; }

    public void NotifyTaskCompletion(bool success)
    {
        _outstanding--;
        NotificationReceived?.Invoke(_outstanding);
        if (Done)
            return;
        _allSucceeded &= success;
        if (_outstanding > 0)
            return;
        Done = true;
        completed(_allSucceeded);
    }
}
