using System.Collections;
using System.Numerics;

namespace MonsterFive.LocalServers;

/// <summary>
/// One side of a running battle: the player, and the monster on the field. Its public methods are all that a
/// <see cref="SkillScript"/> or <see cref="BuffScript"/> can make a monster do, and each tells the clients.
/// </summary>
internal sealed partial class Fighter
{
    private const float HomeRadius = 1;

    private readonly Bot? _bot;

    /// <summary>What the monster is doing: using a skill, changing or spawning.</summary>
    private BattleRoutine? _routine;

    /// <param name="number">Of the player, and of the team.</param>
    public Fighter(Room room, Contestant contestant, int number)
    {
        Room = room;
        Contestant = contestant;
        _bot = contestant.Ticket == null ? new(this) : null;
        Player.MonsterTeam = contestant.Team;
        Player.Monster = Monster;
        Player.TeamNumber = Player.m_PlayerNumber.Value = number;
        Player.PlayerName = contestant.Player.UserName;
        Player.fame.Value = contestant.Player.fameInterval.CentralFame;
        Player.SkinID.Value = contestant.Player.TrainerSkinId;
        Player.mMonstersAlive.Value = MonstersAlive;
        Player.UseSkillReceivedEvent += UseSkill;
        Player.ChangeMonsterReceivedEvent += ChangeMonster;

        Monster.TeamNumber = Monster.PlayerNumber = number;
        Monster.OwnerPlayer = Player;
        Monster.CurrentBattle = room.Battle;
        Monster.DynamicEntity = new BoxEntity { id = room.NextEntityId(), collideable = Monster };
        Monster.OriginEntity = new SphereEntity { id = room.NextEntityId(), Radius = HomeRadius };
        Monster.SetMonsterData(Team.GetMonster(0)!);
        Monster.InitializeEntityPositions();
        Monster.BuffRestartedEvent += buff => FindBuff(buff)?.OnRestart();
    }

    public Room Room { get; }

    public Contestant Contestant { get; }

    public Player Player { get; } = new();

    public MonsterController Monster { get; } = new();

    /// <summary>A script may move it; the clients hear of that with this step.</summary>
    public BattleEntity Body => Monster.DynamicEntity!;

    public Fighter Enemy => Room.Fighters[1 - Player.TeamNumber];

    public int MonstersAlive => Team.NumMonstersAlive;

    public int MonstersLost => Team.NumMonsters - Team.NumMonstersAlive;

    /// <summary>Whether skills and buffs can reach the monster.</summary>
    public bool IsStanding => Monster.CurrentStateTag is not (StateTags.INIT or StateTags.SPAWN or StateTags.DEAD or StateTags.RETREAT);

    /// <summary>When the monster has begun what it is doing, in seconds of the battle's phase.</summary>
    public float StartTime { get; private set; }

    /// <summary>Keeps the bot, if this side has one, from acting by itself.</summary>
    public bool IsBotPaused { get; set; }

    private MonsterTeamInBattle Team => Player.MonsterTeam!;

    /// <summary>The first half of a step: the monster's timers run and it moves. Both monsters move before either acts.</summary>
    public void Move()
    {
        if (Monster.CurrentState == null)
            return;
        var state = Monster.CurrentStateTag;
        var position = Body.Position;
        Monster.SetPosition(position);
        Monster.Advance(Room.StepTime);
        // The way home moves the body; runs, jumps and falls move the prediction.
        PlaceBody(Body.Position != position ? Body.Position : Monster.PredictedEntityPosition);
        Monster.Data.curMP = Monster.CurMP;
        if (Monster.CurrentStateTag != state)
            FollowOwnState();
    }

    /// <summary>The second half of a step.</summary>
    public void Act()
    {
        if (Monster.CurrentState == null)
            return;
        StepBuffs();
        _routine?.Step();
        ReadySkills();
        UseEarlySkill();
        SendBody();
        if (Room.IsFighting && !IsBotPaused)
            _bot?.Step();
    }

    /// <summary>The monster comes onto the field.</summary>
    public void EnterField() => Begin(Spawn());

    /// <summary>From now on nothing happens to the monster: the battle is decided.</summary>
    public void Finish()
    {
        Interrupt();
        EndBuffs(_ => true);
        Room.Shots.EndSkillShotsOf(this);
    }

    /// <summary>Interrupts what a living monster is doing, whatever protects it.</summary>
    public void Interrupt()
    {
        if (!IsStanding || Monster.CurrentStateTag == StateTags.IDLE)
            return;
        StopRoutine();
        // What a script does at its end may be deadly.
        if (IsStanding)
            Enter(StateTags.IDLE);
    }

    private void Begin(IEnumerable steps)
    {
        StopRoutine();
        StartTime = Room.Battle.TimeInCurrentState;
        _routine = new(steps);
        _routine.Step();
    }

    private void StopRoutine()
    {
        _routine?.Stop();
        _routine = null;
        EndUse();
    }

    private void Enter(StateTags state, int skillIndex = -1)
    {
        SendBody();
        Monster.TriggerStateChanged(state, skillIndex);
        Monster.Data.curMP = Monster.CurMP;
    }

    /// <summary>A skill's own class has sent the monster into another state, as it may with IDLE.</summary>
    private void FollowOwnState()
    {
        StopRoutine();
        Monster.CurrentSkillIndex = -1;
        Monster.TriggerStateChanged(Monster.CurrentStateTag, -1);
    }

    private void PlaceBody(Vector3 position)
    {
        if (Body.Position != position)
            Body.Position = position;
        Monster.SetPosition(position);
    }

    private void SendBody()
    {
        if (Body.isDirty_Network)
            Room.SendEntity(Body);
    }
}
