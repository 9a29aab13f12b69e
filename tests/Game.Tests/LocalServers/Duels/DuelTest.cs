using MonsterFive.Engine;
using MonsterFive.LocalServers;
using MonsterFive.TestKit;

namespace MonsterFive.Game.Tests;

/// <summary>
/// A real room and the real client of its team 0, in memory and with the game's own tables. Nobody acts unless told to.
/// <see cref="Play"/> steps both, and fails as soon as they disagree.
/// </summary>
public abstract class DuelTest : GameTest
{
    protected const int Claws = 1;
    protected const int CinderSpit = 3;
    protected const int MindNudge = 12;
    protected const int KilnRoar = 26;

    /// <summary>Of every monster, whatever the balance gives its race.</summary>
    private const int Health = 118;

    private const int FramesPerStep = 3;

    /// <summary>Steps in a row in which the client's own calculations may differ from the server's.</summary>
    private const int MaxDriftSteps = 3;

    /// <summary>Calls that only this game's client knows.</summary>
    private static readonly uint[] OwnCalls =
    [
        RemoteCall.IdOf(nameof(MonsterController), CallKind.TargetRpc, nameof(MonsterController.TargetOnStateChanged)),
        RemoteCall.IdOf(nameof(MonsterController), CallKind.Rpc, nameof(MonsterController.RpcSetProgress)),
        RemoteCall.IdOf(nameof(MonsterController), CallKind.Rpc, nameof(MonsterController.RpcBuffLevelChanged)),
    ];

    private readonly int _formerMessageLimit = NetServer.MaxMessagesPerSecond;
    private NetServerConnection _connection;
    private uint[] _lostCalls = [];
    private int _driftSteps;

    protected DuelTest()
    {
        BattleAssets.Register();
        GameTables.Load();
        GameDataManager.Instance.Initialize();
        NetServer.MaxMessagesPerSecond = int.MaxValue;
    }

    /// <summary>The local player's side.</summary>
    protected DuelSide Own { get; private set; }

    protected DuelSide Enemy { get; private set; }

    /// <summary>The client's.</summary>
    protected static Battle Battle => Scenes.Find<Battle>()!;

    /// <summary>Why the room has told the client to leave, if it has.</summary>
    protected RoomDisconnectMessage.Reason? Dismissal { get; private set; }

    /// <summary>How many times faster than real the room takes itself to run. Set it before the start.</summary>
    protected double Speed { get; set; } = 1;

    private protected Store Store { get; } = new(":memory:");

    private protected Room Room { get; private set; }

    /// <summary>Acts as the server once all commands have arrived, and delivers everything that it sends. No time passes.</summary>
    public static void OnServer(Action act)
    {
        NetLoopback.AsServer(act);
        Step(1, 0);
    }

    public override void Dispose()
    {
        NetClient.Stop();
        NetServer.Stop();
        NetServer.MaxMessagesPerSecond = _formerMessageLimit;
        Store.Dispose();
        base.Dispose();
    }

    protected static SkillDef Row(string skill) => GameDataManager.Instance.FindSkillByName(skill)!;

    /// <summary>Adds a row to the game's skills for this test, and returns its id.</summary>
    protected static int AddRow(SkillDef skill)
    {
        var skills = GameDataManager.Instance.SkillDefs;
        skill.id = skills.Keys.Max() + 1;
        skill.name ??= $"Skill{skill.id}";
        skills.Add(skill.id, skill);
        return skill.id;
    }

    protected static void AddRow(BuffDef buff) => GameDataManager.Instance.BuffDefs.Add(buff.ID, buff);

    /// <summary>
    /// Opens the battle and runs it until the fight begins. Every monster has level 1, no attribute levels, full energy, a
    /// fulfilled style, and the skills Claws, CinderSpit, MindNudge and KilnRoar.
    /// </summary>
    /// <param name="adjust">Changes each monster. Their unique ids are "own0", "own1", … and "enemy0", ….</param>
    protected void Start(int teamSize = 2, string ownRace = "10", string enemyRace = "10", Action<MonsterDataInBattle>? adjust = null)
    {
        var own = CreateContestant("own", ownRace, teamSize, adjust);
        var enemy = CreateContestant("enemy", enemyRace, teamSize, adjust);
        Start(new Match("1", own, enemy));
        Own.Recharge();
        Enemy.Recharge();
    }

    /// <summary>Opens a prepared battle as it is, and runs it until the fight begins.</summary>
    private protected void Start(Match match)
    {
        NetLoopback.AsServer(() => Room = new(match, Store) { Speed = Speed, Random = new(1) });
        Own = new(Room.Fighters[0]);
        Enemy = new(Room.Fighters[1]);
        Join();
        while (!Room.IsFighting)
        {
            OnServer(Room.Step);
            // A fast room waits for its client's time to pass.
            if (Speed > 1)
                Step(1, Room.StepTime);
        }
        // The client has not gained energy as the server has.
        OnServer(() => Room.Battle.Monsters.ForEach(monster => monster.ForceReplicateMP()));
    }

    /// <summary>The client loses its connection and comes back. What a test has subscribed to on it is gone.</summary>
    protected void Rejoin()
    {
        NetClient.Stop();
        OnServer(() => Room.Leave(_connection));
        Step(1, 0);
        Join();
    }

    /// <summary>From now on the client gets only the calls that one of another make knows too.</summary>
    protected void RejoinWithoutOwnCalls()
    {
        _lostCalls = OwnCalls;
        Rejoin();
    }

    /// <summary>Advances room and client by the same time, and compares them after every step.</summary>
    protected void Play(float seconds)
    {
        for (var steps = (int)MathF.Round(seconds / Room.StepTime); steps > 0; steps--)
        {
            Step(FramesPerStep, Room.StepTime / FramesPerStep);
            OnServer(Room.Step);
            AssertAgreement();
        }
    }

    /// <summary>False if the condition is not met in time.</summary>
    protected bool TryPlayUntil(Func<bool> condition, float seconds)
    {
        for (; seconds > 0 && !condition(); seconds -= Room.StepTime)
            Play(Room.StepTime);
        return condition();
    }

    protected void PlayUntil(Func<bool> condition, float seconds = 30) =>
        Assert.True(
            TryPlayUntil(condition, seconds),
            $"It never came about; the monsters are in {Own.Served.CurrentStateTag} and {Enemy.Served.CurrentStateTag}");

    protected void PlayUntilIdle() => PlayUntil(() => Own.IsIdle && Enemy.IsIdle);

    /// <summary>Taps a skill, which must be accepted, and plays until both monsters are idle again.</summary>
    protected void Perform(DuelSide side, int slot)
    {
        side.Use(slot);
        Assert.Equal(StateTags.CAST, side.Served.CurrentStateTag);
        PlayUntilIdle();
    }

    protected void AssertNoErrors() => Assert.Empty(Errors);

    private Contestant CreateContestant(string name, string race, int teamSize, Action<MonsterDataInBattle>? adjust)
    {
        var team = new MonsterTeamInBattle { name = name };
        for (var slot = 0; slot < teamSize; slot++)
        {
            var monster = GameDataManager.Instance.CreateMonster(race, 1)!;
            monster.monsterUID = name + slot;
            monster.attributeLevels.Clear();
            monster.curHP = monster.maxHP = Health;
            monster.curMP = monster.maxMP;
            monster.styleID = -1;
            monster.statistics.styleActivated = true;
            foreach (var (skillSlot, skill) in new[] { Claws, CinderSpit, MindNudge, KilnRoar }.Index())
                monster.SetSkill(skillSlot, skill);
            adjust?.Invoke(monster);
            team.SetMonster(slot, monster);
        }
        var playerId = Store.Run(transaction => NewPlayers.Create(transaction, NewPlayers.TutorialDone).Id);
        return new()
        {
            Player = new() { UserName = name, PlayerId = playerId, ArenaLevel = 1 },
            Team = team,
            Ticket = name,
            HasJoined = true,
        };
    }

    private void Join()
    {
        BattleEvents.RemoveAllClientListeners();
        Dismissal = null;
        _connection = NetLoopback.Connect(_lostCalls);
        BattleMessages.Register();
        NetClient.RegisterHandler(
            BattleMessageCode.RoomDisconnect, message => Dismissal = RoomDisconnectMessage.Deserialize(message).reason);
        OnServer(() => Room.Join(Own.Fighter, _connection));
        // The first frame has only spawned the objects.
        Step(1, 0);
    }

    private void AssertAgreement()
    {
        Own.AssertSameState();
        Enemy.AssertSameState();
        var shots = Battle.Projectiles.Select(shot => shot.boundEntityId).Concat(Battle.Beams.Select(beam => beam.boundEntityId));
        Assert.Equal(Room.Shots.All.Select(shot => shot.Entity.id).Order(), shots.Order());
        var drift = Own.FindDrift() ?? Enemy.FindDrift();
        _driftSteps = drift == null ? 0 : _driftSteps + 1;
        Assert.True(_driftSteps <= MaxDriftSteps, drift);
    }
}
