/*
 * Turns the matchmaker's answer to the version check into a GameStatusCode. OnEnter sends the
 * question, and OnSystemAvailabilityChecked passes the code to NotifyDataAndSystemsReady whatever
 * it is, then goes to ERROR unless it is OK. With OK this class changes no state itself.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Asks the matchmaker whether this version may play, then waits for the menu scene.</summary>
public sealed class SYSTEM_AVAILABILITY_CHECK_GameManagerState : GameManagerStateBase
{
    public override GameStateTag Tag => GameStateTag.SYSTEM_AVAILABILITY_CHECK;

    public override void OnEnter() => MatchMakerManager.Instance.CheckClientVersion(OnSystemAvailabilityChecked);

    private void OnSystemAvailabilityChecked(bool success, ClientCheckVersionResponse response)
    {
        if (!isCurrentState)
            return;
        var code = GetStatusCode(success, response);
        Log.Info("[OnSystemAvailabilityChecked] Code: " + code);
        clientStateMachine.NotifyDataAndSystemsReady(code);
        if (code != GameStatusCode.OK)
            StateMachine.GoToState(GameStateTag.ERROR);
    }

    private GameStatusCode GetStatusCode(bool success, ClientCheckVersionResponse response)
    {
        // The response is not read after a failed request, so it need not hold anything then.
        if (!success)
        {
            Log.Error("Network error checking version with matchmaker");
            return GameStatusCode.NETWORK_ERROR;
        }
        // A data error counts only once the matchmaker has accepted the version: an outdated
        // client with faulty data gets OUTDATED_ERROR, not DATA_ERROR.
        if (response.status == ClientCheckVersionStatus.OK)
            return clientStateMachine.HadDataError ? GameStatusCode.DATA_ERROR : GameStatusCode.OK;
        Log.Error(
            "Network error checking version with matchmaker: {0}, response.maxServerVersion: {1}",
            response.status,
            response.maxServerVersion);
        switch (response.status)
        {
            case ClientCheckVersionStatus.NO_SERVERS:
                return GameStatusCode.NO_SERVERS_ERROR;
            case ClientCheckVersionStatus.OUTDATED:
                return GameStatusCode.OUTDATED_ERROR;
            case ClientCheckVersionStatus.TOO_NEW:
                return GameStatusCode.TOO_NEW_ERROR;
            // A status without a case of its own is treated like a failed request.
            default:
                Log.Error("Data request error checking version with matchmaker");
                return GameStatusCode.NETWORK_ERROR;
        }
    }
}
