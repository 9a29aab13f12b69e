using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Hands the battle server's messages to the battle, until a planned disconnect leads back to the start-up.</summary>
public sealed class INBATTLE_GameManagerState : GameManagerStateBase
{
    public override GameStateTag Tag => GameStateTag.IN_BATTLE;

    public override void OnEnter()
    {
        clientStateMachine.ManuallyDisconnectedFromGameServer = false;
        RegisterMessageHandlers();
    }

    public static void RegisterMessageHandlers() => BattleMessages.Register();

    public override void StopClient()
    {
        clientStateMachine.ManuallyDisconnectedFromGameServer = true;
        NetClient.Stop();
    }

    public override void OnStopClient()
    {
        var isPlanned = clientStateMachine.ManuallyDisconnectedFromGameServer;
        Log.Info("[INBATTLE_GameManagerState] OnStopClient (DisconnectedGracefully={0})", isPlanned);
        if (isPlanned)
            StateMachine.GoToState(GameStateTag.INIT);
    }
}
