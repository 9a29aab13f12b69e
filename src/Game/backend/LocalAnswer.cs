using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Answers of back ends that ask no server. They come in the next frame, as a server's would.</summary>
internal static class LocalAnswer
{
    public static void Answer<T>(Action<bool, T?> callback, bool succeeded, T? result) =>
        MainThread.Post(() => callback(succeeded, result));

    public static void Answer(Action<bool> callback, bool succeeded) => MainThread.Post(() => callback(succeeded));
}
