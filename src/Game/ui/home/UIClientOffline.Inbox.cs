using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Shows the rewards that wait in the player's inbox, one after the other, and then empties it in the back end.</summary>
public partial class UIClientOffline
{
    private UISeasonRewardPopup _seasonRewardPopup;

    private static void EmptyInbox() => OnlineServiceHelper.Instance.ClientUpdateUserData(
        new() { [UserData.InboxKey] = "" },
        success => Log.Info("Updated player inbox in user data. Success:{0}", success));

    private void ProcessNextPlayerInboxMessage()
    {
        while (User.messageInbox.TryPop(out var message))
        {
            // A message of an unknown kind stays in the back end for a later version of the game.
            if (message.Type != PlayerInboxMessageTypes.SEASON_END_REWARD || TryShowSeasonReward(message))
                return;
        }
        EmptyInbox();
        OpenLeftoverChests();
    }

    private bool TryShowSeasonReward(PlayerInboxMessage message)
    {
        try
        {
            var reward = Json.Read<SeasonEndRewardMessage>($"{message.Data}") ?? throw new FormatException("The message has no data.");
            _seasonRewardPopup.Initialize(reward, m_chestRewardWindow, ProcessNextPlayerInboxMessage);
            return true;
        }
        catch (Exception exception)
        {
            Log.Error("Error processing inbox message: " + exception.Message);
            return false;
        }
    }
}
