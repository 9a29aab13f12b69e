using MonsterFive.Engine;

namespace MonsterFive;

public static class SocialTasks
{
    /// <summary>For a request whose answer nobody waits for. A lost session is no error of it: the session reports its own end.</summary>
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
