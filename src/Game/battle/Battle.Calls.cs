using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>What the server tells clients about the battle.</summary>
public partial class Battle
{
    private static readonly Wire<(int, States, float)> StartWire = Wire.Of(Wire.Packed, Wire.Enum<States>(), Wire.Float);

    private static readonly RemoteCall<Battle, (int, States, float)> InitializeAll =
        RemoteCall.ToAll<Battle, (int Duration, States State, float Time)>(nameof(RpcInitializeClient), StartWire,
            (battle, start) => battle.Initialize(nameof(RpcInitializeClient), start.Duration, start.State, start.Time));

    private static readonly RemoteCall<Battle, (int, States, float)> InitializeOwner =
        RemoteCall.ToOwner<Battle, (int Duration, States State, float Time)>(nameof(TargetInitializeClient), StartWire,
            (battle, start) => battle.Initialize(nameof(TargetInitializeClient), start.Duration, start.State, start.Time));

    private static readonly RemoteCall<Battle, States> StateToAll =
        RemoteCall.ToAll<Battle, States>(nameof(RpcOnStateChanged), Wire.Enum<States>(), (battle, state) => battle.ChangeState(state));

    private static readonly RemoteCall<Battle, States> StateToOwner =
        RemoteCall.ToOwner<Battle, States>(nameof(TargetOnStateChanged), Wire.Enum<States>(), (battle, state) => battle.ChangeState(state));

    private static readonly RemoteCall<Battle, BattleResult> ResultToAll =
        RemoteCall.ToAll<Battle, BattleResult>(nameof(RpcSetBattleResult), Wire.Enum<BattleResult>(),
            (battle, result) => battle.CurrentBattleResult = result);

    private static readonly RemoteCall<Battle, BattleResult> ResultToOwner =
        RemoteCall.ToOwner<Battle, BattleResult>(nameof(TargetSetBattleResult), Wire.Enum<BattleResult>(),
            (battle, result) => battle.CurrentBattleResult = result);

    private static readonly RemoteCall<Battle, BattleRewardData> RewardToOwner =
        RemoteCall.ToOwner<Battle, BattleRewardData>(nameof(TargetSetReceivedReward), Wire.Record<BattleRewardData>(),
            (battle, reward) => battle.receivedReward = reward);

    public void RpcInitializeClient(int battleDuration, States state, float timeInState) =>
        InitializeAll.Send(this, (battleDuration, state, timeInState));

    public void TargetInitializeClient(NetServerConnection player, int battleDuration, States state, float timeInState) =>
        InitializeOwner.SendTo(player, this, (battleDuration, state, timeInState));

    public void RpcOnStateChanged(States newState) => StateToAll.Send(this, newState);

    public void TargetOnStateChanged(NetServerConnection player, States newState) => StateToOwner.SendTo(player, this, newState);

    public void RpcSetBattleResult(BattleResult res) => ResultToAll.Send(this, res);

    public void TargetSetBattleResult(NetServerConnection player, BattleResult res) => ResultToOwner.SendTo(player, this, res);

    public void TargetSetReceivedReward(NetServerConnection player, BattleRewardData reward) => RewardToOwner.SendTo(player, this, reward);

    private void ChangeState(States newState)
    {
        CurrentState = newState;
        StateChangedEvent?.Invoke(newState);
    }
}
