/*
 * Adds what the menu needs to the data request of GameDataManager, and chooses the next state from
 * the answer. A system that is being updated leads to ERROR; otherwise the matchmaker is
 * initialised and the availability check follows, even after a failed request, with HadDataError
 * telling the two cases apart.
 */
namespace MonsterFive;

/// <summary>Fetches the player's record, the remote configuration and the tables that have changed.</summary>
public sealed class CLIENT_GAMEDATA_RETRIEVAL_GameManagerState : GameManagerStateBase
{
    private const string UpdatingStatus = "Updating";

    public override GameStateTag Tag => GameStateTag.CLIENT_GAMEDATA_RETRIEVAL;

    public override void OnEnter()
    {
        clientStateMachine.HadDataError = false;
        // Subscribed before the request starts, so that the handler can still add its keys to it.
        GameDataManager.Instance.WillRequestDataEvent += OnWillRequestDataForMenu;
        GameDataManager.Instance.ClientStartRequestingData(OnDataRetrieved);
    }

    /// <summary>
    /// GameDataManager outlives this state. A handler left behind would be added again at the next
    /// entry, and each key would then be requested twice.
    /// </summary>
    public override void OnExit() => GameDataManager.Instance.WillRequestDataEvent -= OnWillRequestDataForMenu;

    private static void OnWillRequestDataForMenu(GetPlayerCombinedInfoRequestParams request)
    {
        // The title data keys must already have a list, while the lists below are created if
        // missing. Keys are appended throughout, so those already in the request stay.
        request.TitleDataKeys!.Add(MainMenuManager.SeasonsDataKey);

        request.GetUserData = true;
        request.UserDataKeys ??= [];
        request.UserDataKeys.AddRange(
            "Teams", "SelectedTeamIndex", GameConfig.TRAINER_SKIN_ID_KEY, GameConfig.SEEN_NEWS, UserData.InboxKey);

        request.GetUserReadOnlyData = true;
        request.UserReadOnlyDataKeys ??= [];
        request.UserReadOnlyDataKeys.AddRange(
            "Candy", GameConfig.KO_CHEST_TIMER_ORIGIN, GameConfig.UNLOCKING_CHESTS_KEY, GameConfig.UNLOCKING_EGGS_KEY,
            GameConfig.TUTORIAL_PROGRESS_KEY, GameConfig.LAST_AD_RWRD_KEY, GameConfig.RECONNECTION_DATA,
            GameConfig.ABLE_TO_IGNORE_BOTS_KEY, MainMenuManager.UserConfigKey, MainMenuManager.RegisterRewardDueKey);

        request.GetPlayerStatistics = true;
        request.PlayerStatisticNames ??= [];
        request.PlayerStatisticNames.AddRange(
            "Wins", "Loses", "Trophies", GameConfig.FAME_KEY, GameConfig.ARENA_LEVEL_KEY, GameConfig.DAILY_KILLS_COUNTER_KEY);

        request.GetUserInventory = true;
        request.GetUserVirtualCurrency = true;
    }

    private void OnDataRetrieved(bool success, GetPlayerCombinedInfoResultData? record)
    {
        // An answer that arrives after the state was left is dropped, so it can neither replace
        // the record nor change the state.
        if (!isCurrentState)
            return;
        // The record may be null after a failure; the previous one then stays in place.
        if (success)
            GameDataManager.Instance.userDataResult = record!;
        // The status is judged only after a success, since a failed request may have brought no
        // current configuration.
        if (success && GameConfig.SYSTEM_STATUS == UpdatingStatus)
        {
            clientStateMachine.NotifyDataAndSystemsReady(GameStatusCode.SYSTEM_UPDATING_ERROR);
            StateMachine.GoToState(GameStateTag.ERROR);
            return;
        }
        // The version check runs even without data: an outdated client explains the failure better.
        clientStateMachine.HadDataError = !success;
        MatchMakerManager.Instance.Initialize();
        MatchMakerManager.Instance.GetRegionalLatency();
        StateMachine.GoToState(GameStateTag.SYSTEM_AVAILABILITY_CHECK);
    }
}
