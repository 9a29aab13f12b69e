namespace MonsterFive;

public static class BusyMachine
{
    /// <summary>Real time to wait for another thread or process. Only a failing test waits it out.</summary>
    public static readonly TimeSpan Timeout = TimeSpan.FromSeconds(60);
}
