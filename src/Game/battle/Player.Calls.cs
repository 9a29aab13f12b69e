using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>What the local player asks of the server, and what the server tells about a player and the team.</summary>
public partial class Player
{
    private static readonly Wire<MonsterTeamInBattle> TeamWire =
        Wire.InBytes(new Wire<MonsterTeamInBattle>((writer, team) => team.Serialize(writer), MonsterTeamInBattle.Deserialize));

    private static readonly Wire<(int, int)> SlotsWire = Wire.Of(Wire.Packed, Wire.Packed);

    private static readonly Wire<(MonsterController?, int)> FieldWire = Wire.Of(Wire.Object<MonsterController>(), Wire.Packed);

    private static readonly RemoteCall<Player, (int, int, float)> UseSkill =
        RemoteCall.Command<Player, (int Slot, int Target, float CastTimer)>(
            nameof(CmdUseSkill), Wire.Of(Wire.Packed, Wire.Packed, Wire.Float),
            (player, command) => player.UseSkillReceivedEvent?.Invoke(command.Slot, command.Target, command.CastTimer));

    private static readonly RemoteCall<Player, int> Change =
        RemoteCall.Command<Player, int>(nameof(CmdChangeMonster), Wire.Packed,
            (player, slot) => player.ChangeMonsterReceivedEvent?.Invoke(slot));

    private static readonly RemoteCall<Player, (int, int)> Swap =
        RemoteCall.Command<Player, (int From, int To)>(nameof(CmdSwapMonster), SlotsWire,
            (player, slots) => player.SwapOnServer(slots.From, slots.To));

    private static readonly RemoteCall<Player, int> InitializeAll =
        RemoteCall.ToAll<Player, int>(nameof(RpcClientInitialize), Wire.Packed, (player, size) => player.TotalMonstersInTeam = size);

    private static readonly RemoteCall<Player, (int, int)> InitializeOwner =
        RemoteCall.ToOwner<Player, (int Size, int Skin)>(nameof(TargetClientInitialize), Wire.Of(Wire.Packed, Wire.Packed),
            (player, start) => player.Initialize(start.Size, start.Skin));

    private static readonly RemoteCall<Player, (MonsterController?, int)> MonsterToAll =
        RemoteCall.ToAll<Player, (MonsterController? Monster, int Team)>(nameof(RpcSetMonsterController), FieldWire,
            (player, field) => player.SetMonsterController(field.Monster, field.Team));

    private static readonly RemoteCall<Player, (MonsterController?, int)> MonsterToOwner =
        RemoteCall.ToOwner<Player, (MonsterController? Monster, int Team)>(nameof(TargetSetMonsterController), FieldWire,
            (player, field) => player.SetMonsterController(field.Monster, field.Team));

    private static readonly RemoteCall<Player, MonsterTeamInBattle> InitTeam =
        RemoteCall.ToOwner<Player, MonsterTeamInBattle>(nameof(TargetInitTeam), TeamWire, (player, team) => player.MonsterTeam = team);

    private static readonly RemoteCall<Player, (int, MonsterDataInBattle)> UpdateMonster =
        RemoteCall.ToOwner<Player, (int Slot, MonsterDataInBattle Monster)>(
            nameof(TargetUpdateMonsterInTeam), Wire.Of(Wire.Packed, MonsterController.DataWire),
            (player, news) => player.MonsterTeam?.SetMonster(news.Slot, news.Monster));

    private static readonly RemoteCall<Player, (int, int)> Swapped =
        RemoteCall.ToOwner<Player, (int From, int To)>(nameof(TargetTeamMonstersSwapped), SlotsWire, (player, slots) =>
        {
            if (player.MonsterTeam == null)
                return;
            player.MonsterTeam.SwapMonster(slots.From, slots.To);
            player.OnTeamChangedEvent?.Invoke(slots.From, slots.To);
        });

    private static readonly RemoteCall<Player, int> DeadSwapped =
        RemoteCall.ToOwner<Player, int>(nameof(TargetSwapDeadMonster), Wire.Packed, (player, slot) =>
        {
            if (player.MonsterTeam == null)
                return;
            player.MonsterTeam.SwapDeadMonster(slot);
            player.OnTeamChangedEvent?.Invoke(0, slot);
        });

    /// <summary>On the server: the owner asks for a skill. Slot, target, and what was left of a cast in progress.</summary>
    public event Action<int, int, float>? UseSkillReceivedEvent;

    /// <summary>On the server: the owner asks for the monster in a slot.</summary>
    public event Action<int>? ChangeMonsterReceivedEvent;

    public void RpcClientInitialize(int totalMonstersInTeam) => InitializeAll.Send(this, totalMonstersInTeam);

    public void TargetClientInitialize(int totalMonstersInTeam, int skinId) => InitializeOwner.Send(this, (totalMonstersInTeam, skinId));

    public void RpcSetMonsterController(MonsterController monster, int teamNumber) => MonsterToAll.Send(this, (monster, teamNumber));

    public void TargetSetMonsterController(MonsterController monster, int teamNumber) => MonsterToOwner.Send(this, (monster, teamNumber));

    public void TargetInitTeam(MonsterTeamInBattle team) => InitTeam.Send(this, team);

    public void TargetUpdateMonsterInTeam(int index, MonsterDataInBattle monster) => UpdateMonster.Send(this, (index, monster));

    public void TargetTeamMonstersSwapped(int fromIndex, int toIndex) => Swapped.Send(this, (fromIndex, toIndex));

    public void TargetSwapDeadMonster(int toIndex) => DeadSwapped.Send(this, toIndex);

    private void CmdUseSkill(int skillIndex, int targetIndex, float param) => UseSkill.Send(this, (skillIndex, targetIndex, param));

    private void CmdChangeMonster(int monsterIndex) => Change.Send(this, monsterIndex);

    private void CmdSwapMonster(int fromIndex, int toIndex) => Swap.Send(this, (fromIndex, toIndex));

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
        if (CurrentState != States.ALIVE || !IsWaitingAlive(fromIndex) || !IsWaitingAlive(toIndex))
            return;
        MonsterTeam!.SwapMonster(fromIndex, toIndex);
        OnTeamChangedEvent?.Invoke(fromIndex, toIndex);
        TargetTeamMonstersSwapped(fromIndex, toIndex);
    }

    private bool IsWaitingAlive(int slot) => slot > 0 && MonsterTeam?.GetMonster(slot) is { curHP: > 0 };
}
