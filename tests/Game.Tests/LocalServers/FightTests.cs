using System.Diagnostics;
using System.Net;
using System.Numerics;
using MonsterFive.Engine;
using MonsterFive.LocalServers;

namespace MonsterFive.Game.Tests;

/// <summary>A room of the battle server and the game that plays in it, in one process and with the game's own tables. The enemy does nothing.</summary>
public sealed class FightTests : GameTest
{
    private const ushort Marker = 799;

    /// <summary>Units that a monster goes home in a step. The game hears of every state up to a step late.</summary>
    private const float WayOfAStep = MonsterController.HomeSpeed * Room.StepTime;

    private readonly Store _store;
    private readonly Room _room;
    private readonly List<string> _heard = [];
    private readonly List<NetServerConnection> _connections = [];
    private int _markersHere;
    private int _markersThere;

    static FightTests() => BattleAssets.Register();

    public FightTests()
    {
        GameTables.Load();
        GameDataManager.Instance.Initialize();
        BattleEvents.RemoveAllClientListeners();
        _store = new(Path.Combine(Files.DataFolder, "players.db"));
        var id = _store.Run(transaction => NewPlayers.Create(transaction, NewPlayers.TutorialDone).Id);

        NetServer.Start(IPAddress.Loopback, 0);
        NetServer.Connected.Add(_connections.Add);
        NetServer.RegisterHandler(Marker, (_, _) => _markersThere++);
        NetServer.MaxMessagesPerSecond = int.MaxValue;
        _room = new(new("1", MakeContestant(id, "mine"), MakeContestant("", "theirs")), _store);
        _room.Fighters[1].Contestant.HasJoined = true;
        Join();
    }

    private static Battle Battle => Scenes.Find<Battle>()!;

    private static Player Me => BattleUtils.GetLocalPlayer()!;

    private static MonsterController Mine => Me.Monster!;

    private static MonsterController Theirs => Scenes.FindAll<MonsterController>().Single(monster => monster != Mine);

    private MonsterController Served => _room.Fighters[0].Monster;

    public override void Dispose()
    {
        NetClient.Stop();
        NetServer.Stop();
        NetServer.Connected.RemoveAll();
        NetServer.MaxMessagesPerSecond = 60;
        BattleEvents.RemoveAllClientListeners();
        _store.Dispose();
        base.Dispose();
    }

    /// <summary>What the game hears of a use, in order: states, events with the enemy's hit points at that moment, buffs, the end.</summary>
    [Theory]
    [InlineData(3, "CAST ATTACK shot hit-24:1032@94 done IDLE")]
    [InlineData(12, "CAST ATTACK hit-31:1032@87 done IDLE")]
    [InlineData(1, "CAST MOVE ATTACK hit-26:1032@92 done IDLE")]
    [InlineData(22, "CAST ATTACK buff-Omen done IDLE")]
    public void EverythingThatASkillDoesComesBeforeItsEnd(int skill, string expected)
    {
        Fight(skill);
        Me.DoSkill(0, 0, false);
        Play(6);
        Assert.Equal(expected, TakeHeard());
    }

    [Fact]
    public void ARefusedSkillIsTakenBack()
    {
        Fight(3);
        OnServer(() => Served.SetMP(1));
        Me.DoSkill(0, 0, false);
        Play(0.2f);
        Assert.Equal("CAST IDLE", TakeHeard());
        Assert.Equal(Served.CurMP, Mine.CurMP, 0.1f);

        // Neither does a command do harm that no game would send.
        Me.DoSkill(1, 0, 0f);
        Me.ChangeMonster(0);
        Me.ChangeMonster(-7);
        Me.SwapMonster(1, 99);
        Play(0.2f);
        Assert.Equal(StateTags.IDLE, Served.CurrentStateTag);
    }

    [Fact]
    public void CommandsThatNoGameSendsDoNoHarm()
    {
        Fight(3, 5, 7);
        var random = new Random(7);
        int[] numbers = [int.MinValue, -1, 0, 1, 2, 3, 4, 5, 200, int.MaxValue];
        for (var i = 0; i < 300; i++)
        {
            var first = numbers[random.Next(numbers.Length)];
            var second = numbers[random.Next(numbers.Length)];
            switch (random.Next(3))
            {
                case 0:
                    Send("CmdUseSkill", first, second, writer => writer.WriteFloat(float.NaN));
                    break;
                case 1:
                    Send("CmdSwapMonster", first, second, _ => { });
                    break;
                default:
                    Send("CmdChangeMonster", first, second, _ => { });
                    break;
            }
            Play(Room.StepTime);
        }
        Play(6);
        Assert.True(NetClient.IsConnected);
        Assert.Equal((StateTags.IDLE, Battle.States.INBATTLE), (Mine.CurrentStateTag, _room.Battle.CurrentState));
        Assert.DoesNotContain(Logged, line => line.StartsWith("Exception"));

        static void Send(string command, int first, int second, Action<PacketWriter> writeRest) => NetClient.Send(NetMessage.Command, writer =>
        {
            writer.WritePacked(RemoteCall.IdOf(nameof(Player), CallKind.Cmd, command));
            writer.WritePacked(Me.NetId);
            writer.WritePacked(first);
            writer.WritePacked(second);
            writeRest(writer);
        });
    }

    [Fact]
    public void ADodgedShotFliesPastAndABlowBreaksOffACast()
    {
        Fight(3, 12);
        Use(enemySkill: 15);
        Me.DoSkill(0, 0, false);
        Play(4);
        Assert.Equal("they-CAST CAST they-ATTACK buff-Sidestep they-IDLE ATTACK shot hit-0:9@118 failed IDLE", TakeHeard());

        Me.DoSkill(1, 0, false);
        Play(0.5f);
        Use(enemySkill: 4);
        Play(3);
        Assert.Equal("CAST they-CAST ATTACK hit-31:1032@87 hit-0:40@87 they-IDLE done IDLE", TakeHeard());
    }

    [Fact]
    public void APoisonedMonstersOwnWeaknessDoesNotWeakenThePoison()
    {
        Fight(22, 17);
        Me.DoSkill(0, 0, false);
        Play(2);
        Me.DoSkill(1, 0, false);
        Play(2);
        Assert.StartsWith("CAST ATTACK buff-Omen done IDLE CAST ATTACK buff-Scorch done hit-9:", TakeHeard());
    }

    [Fact]
    public void AnotherMonsterTakesTheFieldWithoutTheBuffsOfTheFirst()
    {
        Fight(21);
        Me.DoSkill(0, 0, false);
        Play(2);
        Assert.Single(Mine.BuffDebuffs);
        Assert.Equal(ChangeAvailability.AVAILABLE, Me.CanChangeMonster(1));
        Me.ChangeMonster(1);
        Play(5);
        Assert.Equal("CAST ATTACK done IDLE CHANGE SPAWN IDLE", TakeHeard());
        Assert.Equal(("mine1", "mine0"), (Mine.Data.monsterUID, Me.MonsterTeam!.GetMonster(1)!.monsterUID));
        Assert.Empty(Mine.BuffDebuffs);
        Assert.Empty(Served.BuffDebuffs);
    }

    [Fact]
    public void TheLastFallEndsTheBattleWithASavedReward()
    {
        Fight(12);
        Battle.StateChangedEvent += phase => _heard.Add($"{phase}:{Battle.receivedReward?.koCount}");
        for (var round = 0; round < 2; round++)
        {
            OnServer(() => _room.Fighters[1].Monster.SetHP(1));
            Me.DoSkill(0, 0, false);
            Play(7);
        }
        WaitForReward();
        Play(3);
        Assert.EndsWith("they-DEAD done IDLE POSTBATTLE:2 AFTERMATCH:2 ENDED", TakeHeard());
        Assert.Equal(Battle.BattleResult.Team_0_Won, Battle.CurrentBattleResult);
        var reward = Battle.receivedReward!;
        Assert.Equal((40, "Battle", 10, 25), (reward.gold, reward.chestType, reward.chestId, reward.famePoints));
        _store.Run(transaction =>
        {
            var player = new PlayerRecord(transaction, _room.Fighters[0].Contestant.Player.PlayerId);
            Assert.Equal((540, 25, 1, 2, 2), (player.GetCurrencies()[PlayerRecord.Gold], player.GetStatistic("Fame"), player.GetStatistic("Wins"),
                player.GetStatistic("DailyKillsCounter"), player.GetItems("Chest").Count));
        });
    }

    [Fact]
    public void APlayerWhoComesBackFindsTheBattleAsItStands()
    {
        Fight(21);
        Me.DoSkill(0, 0, false);
        Play(2);
        Use(enemySkill: 4);
        var before = Describe();
        var former = BattleEntitySystem.entities.ToArray();
        NetClient.Stop();
        _room.Leave(_connections[0]);
        _connections.Clear();
        Join();
        Assert.Equal(before, Describe());
        Assert.Empty(BattleEntitySystem.entities.Intersect(former));
        Assert.Equal((StateTags.IDLE, StateTags.CAST, "Focus"), (Mine.CurrentStateTag, Theirs.CurrentStateTag, Assert.Single(Mine.BuffDebuffs).Def.name));
        Play(2);
        Me.DoSkill(0, 0, false);
        Play(0.2f);
        Assert.Equal(StateTags.CAST, Served.CurrentStateTag);

        static (Battle.States?, bool, int, int, string) Describe() =>
            (Battle.CurrentState, Me.InputEnabled, Player.LocalPlayerTeam, Me.MonsterTeam!.NumMonsters, Theirs.Data.monsterUID);
    }

    /// <summary>Whole battles of random commands against the bot, with no delay on the way.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void TheGameSeesWhatTheServerDoesAndEveryCastEnds(int seed)
    {
        Fight(1, 3, 6);
        var random = new Random(seed);
        var bot = new Bot(_room.Fighters[1]);
        var overdue = 0f;
        while (Battle.CurrentState != Battle.States.AFTERMATCH)
        {
            if (_room.IsFighting && random.Next(10) == 0)
                Me.DoSkill(random.Next(4), 0, false);
            if (_room.IsFighting && random.Next(200) == 0 && Me.CanChangeMonster(1) == ChangeAvailability.AVAILABLE)
                Me.ChangeMonster(1);
            Play(Room.StepTime);
            if (_room.IsFighting)
                OnServer(bot.Step);
            overdue = Battle.Monsters.Exists(monster => monster is { CurrentStateTag: StateTags.CAST, CastTimer: 0 }) ? overdue + Room.StepTime : 0;
            Assert.True(overdue < 0.3f, "A cast has not ended");
            Assert.Equal(Look(Served), Look(Mine));
            Assert.Equal(Look(_room.Fighters[1].Monster), Look(Theirs));
            Assert.Equal(Served.CurMP, Mine.CurMP, 0.1f);
            Assert.InRange(Vector3.Distance(Served.DynamicEntity!.Position, Mine.PredictedEntityPosition), 0, 2 * WayOfAStep);
        }
        Assert.NotNull(Battle.receivedReward);

        static (string, StateTags, int, int) Look(MonsterController monster) =>
            (monster.Data.monsterUID, monster.CurrentStateTag, monster.CurHP, monster.BuffDebuffs.Count);
    }

    private void Join()
    {
        NetClient.Port = NetServer.Port;
        NetClient.Start();
        NetClient.RegisterHandler(Marker, _ => _markersHere++);
        BattleMessages.Register();
        NetClient.RegisterHandler(BattleMessageCode.RoomDisconnect, message => _heard.Add(RoomDisconnectMessage.Deserialize(message).reason.ToString()));
        Exchange(() => NetClient.IsConnected && _connections.Count == 1);
        OnServer(() => _room.Join(_room.Fighters[0], _connections[0]));
    }

    private void WaitForReward()
    {
        for (var patience = Stopwatch.StartNew(); Battle.receivedReward == null && patience.Elapsed.TotalSeconds < 10; Thread.Sleep(1))
            Play(Room.StepTime);
    }

    private void Use(int enemySkill) => OnServer(() =>
    {
        var enemy = _room.Fighters[1];
        enemy.Monster.Data.SetSkill(0, enemySkill);
        enemy.Monster.Data.curMP = 10;
        enemy.Monster.SetMonsterData(enemy.Monster.Data);
        enemy.Monster.RpcSetMonsterData(enemy.Monster.Data);
        enemy.UseSkill(0, 0);
    });

    private string TakeHeard()
    {
        var heard = string.Join(' ', _heard);
        _heard.Clear();
        return heard;
    }

    private void Fight(params int[] skills)
    {
        Play(7);
        Assert.Equal(Battle.States.INBATTLE, Battle.CurrentState);
        OnServer(() =>
        {
            for (var slot = 0; slot < skills.Length; slot++)
                Served.Data.SetSkill(slot, skills[slot]);
            Served.Data.attributeLevels.Clear();
            Served.Data.curMP = 10;
            Served.SetMonsterData(Served.Data);
            Served.RpcSetMonsterData(Served.Data);
        });
        Mine.OnStateChangedEvent += (state, _) => _heard.Add(state.ToString());
        Theirs.OnStateChangedEvent += (state, _) => _heard.Add("they-" + state);
        Mine.SkillExecutedEvent += (_, success, _) => _heard.Add(success ? "done" : "failed");
        Theirs.EventDamageReceived += damage => _heard.Add($"hit-{damage.amount}:{(int)damage.damageFlags}@{Theirs.CurHP}");
        Theirs.BuffReceivedEvent += buff => _heard.Add("buff-" + buff.Def.name);
        BattleEvents.ClientOnProjectileSpawned.Add(_ => _heard.Add("shot"));
    }

    /// <summary>Lets the room and the game go on by the same time.</summary>
    private void Play(float seconds)
    {
        for (; seconds > 0; seconds -= Room.StepTime)
        {
            Step(1, Room.StepTime);
            OnServer(_room.Step);
        }
    }

    /// <summary>Acts in the server's role once all commands are there, and lets everything sent arrive. No time passes.</summary>
    private void OnServer(Action act)
    {
        var here = _markersHere;
        var there = _markersThere;
        NetClient.Send(Marker, _ => { });
        Exchange(() => _markersThere > there);
        NetServer.IsActive = true;
        act();
        _connections[0].Send(Marker, _ => { });
        NetServer.IsActive = false;
        Exchange(() => _markersHere > here);
    }

    private static Contestant MakeContestant(string id, string ticket)
    {
        var team = new MonsterTeamInBattle { name = ticket };
        for (var slot = 0; slot < 2; slot++)
        {
            var monster = GameDataManager.Instance.CreateMonster("10", 1)!;
            monster.monsterUID = ticket + slot;
            team.SetMonster(slot, monster);
        }
        return new() { Player = new() { UserName = ticket, PlayerId = id, ArenaLevel = 1 }, Team = team, Ticket = ticket };
    }
}
