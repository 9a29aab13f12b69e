/*
 * Carries a player's remote calls between its owner, the server and the other clients. Each static
 * descriptor pairs a method name and a wire format with the handler that runs on the receiving
 * side, and the thin Cmd, Rpc and Target methods send their arguments through it. Requests for a
 * skill or a change only raise events on the server, whereas a swap is checked and carried out
 * here and then repeated by the owner on its own copy of the team. That copy has to come through
 * TargetInitTeam first, since later team news is dropped without it.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>What the local player asks of the server, and what the server tells about a player and the team.</summary>
public partial class Player
{
    /// <summary>
    /// Must stay above TeamSet: static initialisers run in textual order, so TeamSet would
    /// otherwise be built with null.
    /// </summary>
    private static readonly Wire<MonsterTeamInBattle> TeamWire =
        Wire.InBytes(new Wire<MonsterTeamInBattle>((writer, team) => team.Serialize(writer), MonsterTeamInBattle.Deserialize));

    /// <summary>
    /// The wires stand in the order of the tuple's members, so a new member needs its wire at the
    /// same place. Without a listener on the event a request has no effect.
    /// </summary>
    private static readonly ToServer<Player, (int Slot, int Target, float CastTimer)> SkillRequested =
        new(nameof(CmdUseSkill), Wire.Of(Wire.Packed, Wire.Packed, Wire.Float),
            (player, command) => player.UseSkillReceivedEvent?.Invoke(command.Slot, command.Target, command.CastTimer));

    private static readonly ToServer<Player, int> ChangeRequested =
        new(nameof(CmdChangeMonster), Wire.Packed, (player, slot) => player.ChangeMonsterReceivedEvent?.Invoke(slot));

    private static readonly ToServer<Player, (int From, int To)> SwapRequested =
        new(nameof(CmdSwapMonster), Wire.Of(Wire.Packed, Wire.Packed), (player, slots) => player.SwapOnServer(slots.From, slots.To));

    /// <summary>
    /// Tells the team's size alone; the owner's variant below also sets the skin.
    /// </summary>
    private static readonly ToAll<Player, int> Initialized =
        new(nameof(RpcClientInitialize), Wire.Packed, (player, size) => player.TotalMonstersInTeam = size);

    private static readonly ToOwner<Player, (int Size, int Skin)> InitializedForOwner =
        new(nameof(TargetClientInitialize), Wire.Of(Wire.Packed, Wire.Packed),
            (player, start) => player.Initialize(start.Size, start.Skin));

    /// <summary>
    /// The monster may arrive as null, and the handler then leaves the player with none on the
    /// field.
    /// </summary>
    private static readonly ToAll<Player, (MonsterController? Monster, int Team)> MonsterSet =
        new(nameof(RpcSetMonsterController), Wire.Of(Wire.Object<MonsterController>(), Wire.Packed),
            (player, field) => player.SetMonsterController(field.Monster, field.Team));

    private static readonly ToOwner<Player, (MonsterController? Monster, int Team)> MonsterSetForOwner =
        new(nameof(TargetSetMonsterController), Wire.Of(Wire.Object<MonsterController>(), Wire.Packed),
            (player, field) => player.SetMonsterController(field.Monster, field.Team));

    /// <summary>
    /// Replaces the whole team object, so a reference to the former one no longer sees updates.
    /// </summary>
    private static readonly ToOwner<Player, MonsterTeamInBattle> TeamSet =
        new(nameof(TargetInitTeam), TeamWire, (player, team) => player.MonsterTeam = team);

    private static readonly ToOwner<Player, (int Slot, MonsterDataInBattle Monster)> MonsterUpdated =
        new(nameof(TargetUpdateMonsterInTeam), Wire.Of(Wire.Packed, MonsterController.DataWire),
            (player, news) => player.MonsterTeam?.SetMonster(news.Slot, news.Monster));

    private static readonly ToOwner<Player, (int From, int To)> Swapped =
        new(nameof(TargetTeamMonstersSwapped), Wire.Of(Wire.Packed, Wire.Packed), (player, slots) =>
        {
            if (player.MonsterTeam == null)
                return;
            // The team changes before the event is raised, so listeners already find the new
            // order.
            player.MonsterTeam.SwapMonster(slots.From, slots.To);
            player.OnTeamChangedEvent?.Invoke(slots.From, slots.To);
        });

    private static readonly ToOwner<Player, int> DeadSwapped =
        new(nameof(TargetSwapDeadMonster), Wire.Packed, (player, slot) =>
        {
            if (player.MonsterTeam == null)
                return;
            player.MonsterTeam.SwapDeadMonster(slot);
            // The message brings one slot only. The other is reported as 0, the place of the
            // monster on the field: slot 3 raises (0, 3).
            player.OnTeamChangedEvent?.Invoke(0, slot);
        });

    /// <summary>On the server: the owner asks for a skill. Slot, target, and what was left of a cast in progress.</summary>
    public event Action<int, int, float>? UseSkillReceivedEvent;

    /// <summary>On the server: the owner asks for the monster in a slot.</summary>
    public event Action<int>? ChangeMonsterReceivedEvent;

    public void RpcClientInitialize(int totalMonstersInTeam) => Initialized.Send(this, totalMonstersInTeam);

    public void TargetClientInitialize(int totalMonstersInTeam, int skinId) =>
        InitializedForOwner.Send(this, (totalMonstersInTeam, skinId));

    public void RpcSetMonsterController(MonsterController monster, int teamNumber) => MonsterSet.Send(this, (monster, teamNumber));

    public void TargetSetMonsterController(MonsterController monster, int teamNumber) =>
        MonsterSetForOwner.Send(this, (monster, teamNumber));

    public void TargetInitTeam(MonsterTeamInBattle team) => TeamSet.Send(this, team);

    public void TargetUpdateMonsterInTeam(int index, MonsterDataInBattle monster) => MonsterUpdated.Send(this, (index, monster));

    public void TargetTeamMonstersSwapped(int fromIndex, int toIndex) => Swapped.Send(this, (fromIndex, toIndex));

    /// <summary>
    /// Only sends; the sender's own team is not touched here.
    /// </summary>
    public void TargetSwapDeadMonster(int toIndex) => DeadSwapped.Send(this, toIndex);

    private void CmdUseSkill(int skillIndex, int targetIndex, float param) => SkillRequested.Send(this, (skillIndex, targetIndex, param));

    private void CmdChangeMonster(int monsterIndex) => ChangeRequested.Send(this, monsterIndex);

    private void CmdSwapMonster(int fromIndex, int toIndex) => SwapRequested.Send(this, (fromIndex, toIndex));

    private void Initialize(int totalMonstersInTeam, int skinId)
    {
        TotalMonstersInTeam = totalMonstersInTeam;
        SkinID.Value = skinId;
    }

    private void SetMonsterController(MonsterController? monster, int teamNumber)
    {
        Monster = monster;
        TeamNumber = teamNumber;
    }

    // Only waiting monsters swap places this way: the one on the field leaves it through a change.
    private void SwapOnServer(int fromIndex, int toIndex)
    {
        // Both slots are checked before anything moves, so a refused request changes nothing and
        // the owner gets no answer.
        if (CurrentState != States.ALIVE || !IsWaitingAlive(fromIndex) || !IsWaitingAlive(toIndex))
            return;
        // The team cannot be null here, because IsWaitingAlive is false without one.
        MonsterTeam!.SwapMonster(fromIndex, toIndex);
        OnTeamChangedEvent?.Invoke(fromIndex, toIndex);
        // The owner has not swapped its own copy when it asks; it does so on this message.
        TargetTeamMonstersSwapped(fromIndex, toIndex);
    }

    /// <summary>
    /// Slot 0 is refused as the place on the field. A missing team or monster gives null, which
    /// fails the pattern just as 0 hit points do.
    /// </summary>
    private bool IsWaitingAlive(int slot) => slot > 0 && MonsterTeam?.GetMonster(slot) is { curHP: > 0 };
}
