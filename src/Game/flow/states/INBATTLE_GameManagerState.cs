/*
 * Watches over one battle from its start to the disconnect. OnEnter registers the message handlers
 * and starts the wait for the battle, which OnUpdate ends with a single check.
 * ManuallyDisconnectedFromGameServer, shared through the state machine, tells OnStopClient whether
 * to go to INIT; StopClient and the menu state's HandleRoomDisconnect set it. An unplanned stop is
 * only logged here.
 */
using System.Diagnostics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Hands the battle server's messages to the battle, until a planned disconnect leads back to the start-up.</summary>
public sealed class INBATTLE_GameManagerState : GameManagerStateBase
{
    /// <summary>Real time within which a connected server must show the battle.</summary>
    internal static TimeSpan SpawnTimeout = TimeSpan.FromSeconds(30);

    private readonly Stopwatch _spawnWait = new();

    public override GameStateTag Tag => GameStateTag.IN_BATTLE;

    public override void OnEnter()
    {
        clientStateMachine.ManuallyDisconnectedFromGameServer = false;
        clientStateMachine.ForgetMenuScene();
        RegisterMessageHandlers();
        _spawnWait.Restart();
    }

    public override void OnUpdate(float dt)
    {
        if (_spawnWait.Elapsed <= SpawnTimeout)
            return;
        // Reset also stops the watch, so Elapsed stays zero and the check runs once per entry.
        _spawnWait.Reset();
        if (Scenes.Find<Battle>() == null)
            GameEvents.AlertAndRestart(NetErrorCode.CONNECTION_TIMEDOUT);
    }

    public static void RegisterMessageHandlers() => BattleMessages.Register();

    public override void StopClient()
    {
        // Set before Stop, because OnStopClient reads it to tell a planned end.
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
