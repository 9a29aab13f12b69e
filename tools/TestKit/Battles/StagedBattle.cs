using MonsterFive.Engine;
using MonsterFive.LocalServers;

namespace MonsterFive.TestKit;

/// <summary>
/// A real battle for a page or a test: the battle server's room and the real client in one process, on the frame's clock. Nobody
/// acts unless told to. A monster with <c>Health = 1</c> falls at the first hit.
/// </summary>
/// <example>
/// <code>
/// new StagedBattle { OwnTeam = [new(1, "CinderSpit")], EnemyTeam = [new(7)] }
///     .At(0.2, battle => battle.Own.Use("CinderSpit"))
///     .Build();
/// </code>
/// </example>
public sealed class StagedBattle : Component
{
    private const int Fame = 160;

    private readonly PriorityQueue<Action<StagedBattle>, (double Time, int Number)> _script = new();
    private Store _store;
    private Room _room;
    private Action _stepRoom;
    private double _time;
    private double _roomTime;

    /// <summary>1 to 5.</summary>
    public int ArenaNumber { get; init; } = 1;

    public StagedMonster[] OwnTeam { get; init; } = [new(1)];

    public StagedMonster[] EnemyTeam { get; init; } = [new(7)];

    /// <summary>The team, 0 or 1, from whose side it is seen.</summary>
    public int LocalTeam { get; init; }

    /// <summary>The phase in which it starts. In COUNTDOWN the monsters come onto the field.</summary>
    public Battle.States StartPhase { get; init; } = Battle.States.INBATTLE;

    /// <summary>The enemy fights by itself.</summary>
    public bool EnemyIsBot { get; init; }

    /// <summary>For no fame.</summary>
    public bool IsFriendly { get; init; }

    /// <summary>The enemy never joins, so the battle waits for it.</summary>
    public bool EnemyIsLate { get; init; }

    /// <summary>Seconds that the battle runs without the client, which then joins like one that has lost its connection.</summary>
    public double JoinTime { get; init; }

    public StagedSide Own { get; private set; }

    public StagedSide Enemy { get; private set; }

    /// <summary>Bytes that the room and the script have allocated within frames so far, for subtracting them from the client's.</summary>
    public long RoomAllocatedBytes { get; private set; }

    /// <summary>Acts at a time in seconds after the start. The client needs the first 0.2 s to build its views.</summary>
    public StagedBattle At(double seconds, Action<StagedBattle> act)
    {
        _script.Enqueue(act, (seconds, _script.Count));
        return this;
    }

    /// <summary>Advances the battle's clock.</summary>
    public void SetTimeLeft(float seconds)
    {
        var time = Room.BattleTime - seconds;
        _room.Battle.TimeInCurrentState = time;
        _room.Battle.m_CurrentBattleTime.Value = time;
    }

    /// <summary>The arena with this battle, which starts when the arena enters the scene.</summary>
    public SceneObject Build() => new("StagedBattle")
    {
        Components = [this],
        Children = [.. Arena.Build(ArenaTheme.All[ArenaNumber - 1])],
    };

    protected override void OnStart()
    {
        var connection = NetLoopback.Connect();
        BattleMessages.Register();
        NetClient.RegisterHandler(BattleMessageCode.RoomDisconnect, _ => { });
        _store = new(":memory:");
        NetLoopback.AsServer(() => OpenRoom(connection));
    }

    protected override void OnStep()
    {
        var allocatedBefore = GC.GetAllocatedBytesForCurrentThread();
        _time += Clock.FrameTime;
        while (_script.TryPeek(out _, out var due) && due.Time <= _time)
            _script.Dequeue()(this);
        for (; _roomTime + Room.StepTime <= _time && !_room.IsOver; _roomTime += Room.StepTime)
            NetLoopback.AsServer(_stepRoom);
        RoomAllocatedBytes += GC.GetAllocatedBytesForCurrentThread() - allocatedBefore;

        // Frames run faster than the worker thread, and the result must come in the same frame every time.
        _room.Saving.Wait();
    }

    protected override void OnDestroy()
    {
        NetClient.Stop();
        NetServer.Stop();
        BattleEvents.RemoveAllClientListeners();
        _store?.Dispose();
    }

    private static Contestant CreateContestant(string name, int trainer, StagedMonster[] monsters, bool isBot, bool hasJoined = true)
    {
        var team = new MonsterTeamInBattle { name = name };
        foreach (var (slot, monster) in monsters.Index())
            team.SetMonster(slot, monster.Create($"{name}{slot}"));
        return new()
        {
            Player = new() { UserName = name, PlayerId = name, TrainerSkinId = trainer, fameInterval = new(Fame, Fame, Fame) },
            Team = team,
            Ticket = isBot ? null : name,
            HasJoined = hasJoined,
        };
    }

    private void OpenRoom(NetServerConnection connection)
    {
        var own = CreateContestant("Mira", trainer: 0, OwnTeam, isBot: false);
        var enemy = CreateContestant("Tolla", trainer: 1, EnemyTeam, EnemyIsBot, hasJoined: !EnemyIsLate);
        _store.Run(transaction =>
        {
            foreach (var contestant in new[] { own, enemy })
            {
                var record = new PlayerRecord(transaction, contestant.Player.PlayerId);
                record.SetFame(Fame);

                // It determines the winner's chest.
                record.SetStatistic(GameConfig.ARENA_LEVEL_KEY, ArenaNumber);
            }
        });
        var arenaId = $"{ArenaNumber}";
        var first = LocalTeam == 0 ? own : enemy;
        var second = LocalTeam == 0 ? enemy : own;
        _room = new(new(arenaId, first, second) { IsFriendly = IsFriendly }, _store);
        _stepRoom = _room.Step;
        Own = new(_room.Fighters[LocalTeam]);
        Enemy = new(_room.Fighters[1 - LocalTeam]);
        if (JoinTime > 0)
        {
            _room.Battle.CurrentState = Battle.States.PREBATTLE;
            At(JoinTime, _ => NetLoopback.AsServer(Join));
        }
        else
        {
            Join();
        }
        while (_room.Battle.CurrentState < StartPhase)
            _room.Step();

        void Join() => _room.Join(_room.Fighters[LocalTeam], connection);
    }
}
