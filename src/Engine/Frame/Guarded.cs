namespace MonsterFive.Engine;

/// <summary>Runs a callback and logs its exception, so that the frame goes on.</summary>
internal static class Guarded
{
    public static void Run(Action action, object? context = null)
    {
        try
        {
            action();
        }
        catch (Exception exception)
        {
            Log.Exception(exception, context);
        }
    }

    /// <summary>As <see cref="Run(Action, object)"/>, with a value in place of a closure.</summary>
    public static void Run<T>(Action<T> action, T value, object? context = null)
    {
        try
        {
            action(value);
        }
        catch (Exception exception)
        {
            Log.Exception(exception, context);
        }
    }
}
