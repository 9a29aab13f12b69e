using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Shows the rewards in the player's inbox, one after the other, and then empties it in the back end.</summary>
/// <param name="emptied">Called when nothing is left in it.</param>
internal sealed class Inbox(UISeasonRewardPopup seasonRewardPopup, UIChestOpenWindow rewardWindow, Action emptied)
{
    private bool _hasUnknownMessage;

    public void ProcessNextMessage()
    {
        while (GameManager.Instance.UserData.messageInbox.TryPop(out var message))
        {
            if (message is { Type: not PlayerInboxMessageTypes.SEASON_END_REWARD })
            {
                Log.Warning("[Inbox] A message of the unknown kind {0} is skipped", message.Type);
                _hasUnknownMessage = true;
            }
            else if (TryShowSeasonReward(message))
            {
                return;
            }
        }
        // What this version of the game does not know stays in the back end for a later one.
        if (!_hasUnknownMessage)
            Empty();
        emptied();
    }

    private static void Empty() => OnlineServiceHelper.Instance.ClientUpdateUserData(
        new() { [UserData.InboxKey] = "" },
        success => Log.Info("Updated player inbox in user data. Success:{0}", success));

    private bool TryShowSeasonReward(PlayerInboxMessage? message)
    {
        try
        {
            var reward = Json.Read<SeasonEndRewardMessage>($"{message?.Data}") ?? throw new FormatException("The message has no data.");
            seasonRewardPopup.Initialize(reward, rewardWindow, ProcessNextMessage);
            return true;
        }
        catch (Exception exception)
        {
            Log.Error("Error processing inbox message: " + exception.Message);
            return false;
        }
    }
}
