using MonsterFive.Engine;

namespace MonsterFive;

public static class SocialTasks
{
    /// <summary>For fire-and-forget requests. A lost session is no error of theirs: the session reports its own end.</summary>
    public static void SendAndForget(this Task request) => IgnoreLostSession(request).Forget();

    private static async Task IgnoreLostSession(Task request)
    {
        try
        {
            await request;
        }
        catch (NotConnectedException)
        {
            Log.Info("[SocialClient] a request was dropped without a session");
        }
    }
}
