using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The reward for registering an account.</summary>
public partial class MainMenuManager
{
    /// <summary>In the player's record while the account is registered and its reward not claimed.</summary>
    internal const string RegisterRewardDueKey = "RegisterRewardDue";

    /// <summary>The back end grants them; this only mirrors the amount.</summary>
    public const int RegisterGems = 100;

    /// <summary>Calls back once, and tells whether the gems have come.</summary>
    public void ClaimRegisterReward(SceneObject? originator, Action<bool> callback) =>
        RunScript("ClaimRegisterReward", arguments: null, (success, reply) =>
        {
            var isGranted = success && ReadReply<SimpleBackendResult>(reply) is { success: true };
            if (isGranted)
            {
                Log.Info("[UIRegistrationOffer] - Register reward claimed successfully");
                PushRewardDataEvents(PlayerDataChangedEvent.DataType.GEMS, RegisterGems, originator);
                OnUpdatePlayerData();
            }
            else
            {
                Log.Error($"[UIRegistrationOffer] - {(success ? "CloudScript" : "Network")} error claiming register reward");
            }
            callback(isGranted);
        });

    /// <summary>The shop's card claims the reward at once, but is not there while the shop loads, or when it could not be loaded.</summary>
    private Task ClaimDueRegisterReward(GetPlayerCombinedInfoResultData record)
    {
        if (record.UserReadOnlyData?.ContainsKey(RegisterRewardDueKey) != true)
            return Task.CompletedTask;
        var answered = new TaskCompletionSource<bool>();
        ClaimRegisterReward(originator: null, answered.SetResult);
        return answered.Task;
    }
}
