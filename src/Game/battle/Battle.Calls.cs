/*
 * Pairs each server call with the code that runs for it on the receiving client. A static ToAll or
 * ToOwner field holds the message's name, its wire format and a handler; the public Rpc and Target
 * methods only pack their arguments and send through that field. Start, state and result exist in
 * both forms and lead to the same handling, while the reward goes to a single player's connection.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>What the server tells clients about the battle.</summary>
public partial class Battle
{
    /// <summary>
    /// The wire parts stand in the order of the tuple's members: duration, state, time. Change both
    /// together, or values will be read as the wrong member.
    /// </summary>
    private static readonly ToAll<Battle, (int Duration, States State, float Time)> Initialized =
        new(nameof(RpcInitializeClient), Wire.Of(Wire.Packed, Wire.Enum<States>(), Wire.Float),
            (battle, start) => battle.Initialize(nameof(RpcInitializeClient), start.Duration, start.State, start.Time));

    private static readonly ToOwner<Battle, (int Duration, States State, float Time)> InitializedForOwner =
        new(nameof(TargetInitializeClient), Wire.Of(Wire.Packed, Wire.Enum<States>(), Wire.Float),
            (battle, start) => battle.Initialize(nameof(TargetInitializeClient), start.Duration, start.State, start.Time));

    private static readonly ToAll<Battle, States> StateChanged =
        new(nameof(RpcOnStateChanged), Wire.Enum<States>(), (battle, state) => battle.ChangeState(state));

    private static readonly ToOwner<Battle, States> StateChangedForOwner =
        new(nameof(TargetOnStateChanged), Wire.Enum<States>(), (battle, state) => battle.ChangeState(state));

    /// <summary>
    /// Only stores the result and raises no event, so code that needs it has to read
    /// CurrentBattleResult.
    /// </summary>
    private static readonly ToAll<Battle, BattleResult> ResultSet =
        new(nameof(RpcSetBattleResult), Wire.Enum<BattleResult>(), (battle, result) => battle.CurrentBattleResult = result);

    private static readonly ToOwner<Battle, BattleResult> ResultSetForOwner =
        new(nameof(TargetSetBattleResult), Wire.Enum<BattleResult>(), (battle, result) => battle.CurrentBattleResult = result);

    private static readonly ToOwner<Battle, BattleRewardData> RewardSet =
        new(nameof(TargetSetReceivedReward), Wire.Record<BattleRewardData>(), (battle, reward) => battle.receivedReward = reward);

    public void RpcInitializeClient(int battleDuration, States state, float timeInState) =>
        Initialized.Send(this, (battleDuration, state, timeInState));

    public void TargetInitializeClient(NetServerConnection player, int battleDuration, States state, float timeInState) =>
        InitializedForOwner.SendTo(player, this, (battleDuration, state, timeInState));

    public void RpcOnStateChanged(States newState) => StateChanged.Send(this, newState);

    public void TargetOnStateChanged(NetServerConnection player, States newState) => StateChangedForOwner.SendTo(player, this, newState);

    public void RpcSetBattleResult(BattleResult res) => ResultSet.Send(this, res);

    public void TargetSetBattleResult(NetServerConnection player, BattleResult res) => ResultSetForOwner.SendTo(player, this, res);

    public void TargetSetReceivedReward(NetServerConnection player, BattleRewardData reward) => RewardSet.SendTo(player, this, reward);

    /// <summary>
    /// The state is stored before the event is raised, so listeners that read CurrentState already
    /// see the new one.
    /// </summary>
    private void ChangeState(States newState)
    {
        CurrentState = newState;
        StateChangedEvent?.Invoke(newState);
    }
}
