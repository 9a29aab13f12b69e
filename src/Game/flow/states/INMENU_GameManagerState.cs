/*
 * Carries the client from the menu into a battle. OnEnter opens the menu scene, and OnUpdate
 * raises ClientReadyEvent on the first update after that scene has reported back.
 * OnConnectedToServer then checks the stage data and loads the arena, and OnArenaLoaded marks the
 * connection ready, sends the join request and enters IN_BATTLE. Failures on the way go to
 * GameEvents.AlertAndRestart.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Opens the menu, and lasts until a battle server has answered and its arena has loaded.</summary>
public sealed class INMENU_GameManagerState : GameManagerStateBase
{
    private bool _needsToTriggerGameReadyEvent;

    public override GameStateTag Tag => GameStateTag.IN_MENU;

    public override void OnEnter()
    {
        clientStateMachine.NumberOfLocalPlayers = 1;
        // Cleared before the scene is activated, so that a callback that runs at once is not lost.
        _needsToTriggerGameReadyEvent = false;
        clientStateMachine.ActivateMenuScene(() => _needsToTriggerGameReadyEvent = true);
    }

    public override void OnUpdate(float dt)
    {
        if (!_needsToTriggerGameReadyEvent)
            return;
        _needsToTriggerGameReadyEvent = false;
        clientStateMachine.ClientReadyEvent.Raise();
    }

    public override void OnConnectedToServer(NetConnection connection)
    {
        Assets.UnloadUnused();
        // Without stage definitions the arena is not looked up. FaultyFile is set before the
        // alert, because the error state reads it to name the file.
        if (GameDataManager.Instance.StageDefs == null)
        {
            clientStateMachine.FaultyFile = GameDataManager.Instance.FaultyStageFile;
            GameEvents.AlertAndRestart(NetErrorCode.UNKNOWN);
            return;
        }
        var arena = GameDataManager.GetSceneByArenaId(clientStateMachine.ArenaId);
        Scenes.LoadInBackground(arena.Address, allowActivation: true).OnCompleted(load => OnArenaLoaded(load, connection));
        NetClient.RegisterHandler(BattleMessageCode.RoomDisconnect, HandleRoomDisconnect);
    }

    public static void SendJoinRequest(ushort numberOfPlayers, string matchmakingTicket, string lobbyId)
    {
        var message = new JoinMessage { numberOfPlayers = numberOfPlayers, matchmakingTicket = matchmakingTicket, lobbyId = lobbyId };
        NetClient.Send(MessageCode.Join, message.Serialize);
        NetClient.RegisterHandler(MessageCode.Join, ClientOnJoinResponse);
    }

    public static void ClientOnJoinResponse(PacketReader message) => Log.Info("ClientOnJoinResponse : " + message);

    /// <summary>Stays registered during the battle.</summary>
    public void HandleRoomDisconnect(PacketReader message)
    {
        // ENDED marks the coming stop as planned, so that the battle state's OnStopClient returns
        // to INIT. NOT_ALL_JOINED raises an alert, and other reasons are only logged.
        var reason = RoomDisconnectMessage.Deserialize(message).reason;
        if (reason == RoomDisconnectMessage.Reason.ENDED)
            clientStateMachine.ManuallyDisconnectedFromGameServer = true;
        else if (reason == RoomDisconnectMessage.Reason.NOT_ALL_JOINED)
            GameEvents.AlertAndRestart(NetErrorCode.OPPONENT_LEFT);
        Log.Info("HandleRoomDisconnect: " + reason);
    }

    private void OnArenaLoaded(SceneLoad load, NetConnection connection)
    {
        // The load may end after this state was left; joining then would drag the client out of
        // its new state.
        if (!isCurrentState)
            return;
        if (load.Error != null)
        {
            GameEvents.AlertAndRestart(NetErrorCode.UNKNOWN);
            return;
        }
        if (!connection.IsConnected)
        {
            // Even an end that was announced leaves the player in an empty arena here.
            GameEvents.AlertAndRestart(NetErrorCode.DISCONNECTED_FROM_GAMESERVER);
            return;
        }
        connection.IsReady = true;
        SendJoinRequest((ushort)clientStateMachine.NumberOfLocalPlayers, clientStateMachine.MatchmakingTicket, lobbyId: "");
        StateMachine.GoToState(GameStateTag.IN_BATTLE);
    }
}
