using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Asks the social server to change the player's name or trainer.</summary>
internal static class ProfileChange
{
    /// <summary>False when the server refuses, and when it cannot be reached.</summary>
    public static async Task<bool> Send(Func<SocialClient, Task<PlayerResponseBase?>> request)
    {
        try
        {
            return await request(SocialClientManager.Instance.RequireClient()) is { success: true };
        }
        catch (Exception exception)
        {
            Log.Warning("The profile was not changed: " + exception.Message);
            return false;
        }
    }
}
