namespace MonsterFive;

/// <summary>Handles requests to a social server that cannot be reached.</summary>
internal static class FriendRequests
{
    /// <summary>False, after telling the player, when the request got no answer.</summary>
    public static async Task<bool> WasAnswered(this Task request)
    {
        try
        {
            await request;
            return true;
        }
        catch (NotConnectedException)
        {
            UISystem.ShowToast(LocalizationManager.GetLocalizedValue("friendship_req_send_error"));
            return false;
        }
    }
}
