namespace MonsterFive;

/// <summary>One step of an <see cref="AsyncCommandList"/>, which it tells when its work is done.</summary>
public class AsyncCommand(Action action)
{
    public void Execute() => action();
}
