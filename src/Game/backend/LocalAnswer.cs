using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Answers of back ends that ask no server.</summary>
internal static class LocalAnswer
{
    /// <summary>Answers in the next frame. A caller that handles a success badly then hears of a failure, as with a real server.</summary>
    public static void Answer<T>(Action<bool, T?> callback, bool succeeded, T? result) => MainThread.Post(() =>
    {
        try
        {
            callback(succeeded, result);
        }
        catch (Exception exception) when (succeeded)
        {
            Log.Exception(exception);
            callback(false, default);
        }
    });

    /// <inheritdoc cref="Answer{T}"/>
    public static void Answer(Action<bool> callback, bool succeeded) => Answer<object>((ok, _) => callback(ok), succeeded, null);
}
