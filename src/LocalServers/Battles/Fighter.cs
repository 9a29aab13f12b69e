using System.Collections;
using System.Numerics;

namespace MonsterFive.LocalServers;

/// <summary>
/// One side of a running battle: the player, and the monster on the field with what it is doing. That is a method which goes on
/// by one battle step at each yield.
/// </summary>
internal sealed partial class Fighter
{
    /// <summary>How far both monsters stand from the arena's middle.</summary>
    private const float HomeDistance = 7;
    private const float HomeRadius = 1;

    private readonly Room _room;
    private readonly Bot? _bot;
    private IEnumerator? _action;
    private Vector3 _lastPosition;

    /// <param name="number">Of the player, and of the team.</param>
    public Fighter(Room room, Contestant contestant, int number)
    {
        _room = room;
        Contestant = contestant;
        _bot = contestant.Ticket == null ? new(this) : null;
        Player.MonsterTeam = contestant.Team;
        Player.Monster = Monster;
        Player.TeamNumber = Player.m_PlayerNumber.Value = number;
        Player.PlayerName = contestant.Player.UserName;
        Player.fame.Value = contestant.Player.fameInterval.CentralFame;
        Player.SkinID.Value = contestant.Player.TrainerSkinId;
        Player.mMonstersAlive.Value = MonstersAlive;
        Player.UseSkillReceivedEvent += (slot, target, _) => UseSkill(slot, target);
        Player.ChangeMonsterReceivedEvent += ChangeMonster;

        Monster.TeamNumber = Monster.PlayerNumber = number;
        Monster.OwnerPlayer = Player;
        Monster.CurrentBattle = room.Battle;
        Monster.InitialPosition = new(0, 0, number == 0 ? -HomeDistance : HomeDistance);
        Monster.DynamicEntity = new BoxEntity { id = room.NextEntityId(), collideable = Monster };
        Monster.SetMonsterData(Team.GetMonster(0)!);
        Monster.OriginEntity = new SphereEntity { id = room.NextEntityId(), Position = Monster.InitialPosition, Radius = HomeRadius };
    }

    public Contestant Contestant { get; }

    public Player Player { get; } = new();

    public MonsterController Monster { get; } = new();

    public Fighter Enemy => _room.Fighters[1 - Player.TeamNumber];

    public int MonstersAlive => Team.NumMonstersAlive;

    public int MonstersLost => Team.NumMonsters - Team.NumMonstersAlive;

    /// <summary>Whether skills and buffs can reach the monster.</summary>
    public bool IsStanding => Monster.CurrentStateTag is not (StateTags.INIT or StateTags.SPAWN or StateTags.DEAD or StateTags.RETREAT);

    private MonsterTeamInBattle Team => Player.MonsterTeam!;

    private BattleEntity Body => Monster.DynamicEntity!;

    public void Step()
    {
        if (Monster.CurrentState == null)
            return;
        Monster.Advance(Room.StepTime);
        if (Monster.CurrentStateTag == StateTags.MOVE)
            Body.Position = Monster.PredictedEntityPosition;
        else
            Monster.SetPosition(Body.Position);
        Monster.Data.curMP = Monster.CurMP;
        StepBuffs();
        var action = _action;
        if (action?.MoveNext() == false && action == _action)
            _action = null;
        if (Body.isDirty_Network && Body.Position == _lastPosition && Monster.CurrentStateTag != StateTags.MOVE)
            SendBody();
        _lastPosition = Body.Position;
        if (_room.IsFighting)
            _bot?.Step();
    }

    /// <summary>The monster comes onto the field.</summary>
    public void EnterField() => Begin(Spawn());

    /// <summary>From now on nothing happens to the monster: the battle is decided.</summary>
    public void Finish()
    {
        Interrupt();
        EndBuffs();
    }

    public void Stop() => (_action as IDisposable)?.Dispose();

    /// <summary>Breaks off what a living monster is doing.</summary>
    private void Interrupt()
    {
        if (!IsStanding || Monster.CurrentStateTag == StateTags.IDLE)
            return;
        Stop();
        Enter(StateTags.IDLE);
    }

    private void Begin(IEnumerable action)
    {
        Stop();
        _action = action.GetEnumerator();
        _action.MoveNext();
    }

    private void Enter(StateTags state, int skillIndex = -1)
    {
        Monster.OnStateChangedInternal(state, skillIndex);
        Monster.RpcOnStateChanged(state, skillIndex);
    }

    private void SendBody()
    {
        _room.Send(EntityMessageCode.Updated, Body, BattleEntityMessage.Serialize);
        Body.isDirty_Network = false;
    }
}
