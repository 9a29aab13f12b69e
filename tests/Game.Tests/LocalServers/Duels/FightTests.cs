using System.Diagnostics;
using MonsterFive.Engine;
using MonsterFive.LocalServers;
using MonsterFive.TestKit;

namespace MonsterFive.Game.Tests;

/// <summary>The course of a battle, as the client hears it from its room.</summary>
public sealed class FightTests : DuelTest
{
    private readonly List<string> _heard = [];

    public FightTests() => Start();

    private static Player Me => BattleUtils.GetLocalPlayer()!;

    private MonsterController Mine => Own.Shown;

    private MonsterController Theirs => Enemy.Shown;

    private MonsterController Served => Own.Served;

    /// <summary>
    /// What the game hears of a use, in order: states, events with the enemy's hit points at that moment, buffs, the end.
    /// </summary>
    [Theory]
    [InlineData(3, "CAST ATTACK shot hit-18:1032@100 done IDLE")]
    [InlineData(12, "CAST ATTACK hit-16:1032@102 done IDLE")]
    [InlineData(1, "CAST MOVE ATTACK hit-20:1032@98 done IDLE")]
    [InlineData(22, "CAST ATTACK buff-Omen done IDLE")]
    public void EverythingThatASkillDoesComesBeforeItsEnd(int skill, string expected)
    {
        Fight(skill);
        Me.DoSkill(0, 0, false);
        Play(6);
        Assert.Equal(expected, TakeHeard());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ARefusedSkillIsTakenBack(bool knowsOwnCalls)
    {
        if (!knowsOwnCalls)
            RejoinWithoutOwnCalls();
        Fight(3);
        OnServer(() => Served.SetMP(1));
        Me.DoSkill(0, 0, false);
        Play(0.2f);
        Assert.Equal("CAST IDLE", TakeHeard());
        Assert.Equal(Served.CurMP, Mine.CurMP, 0.1f);

        // A confused player's touch begins no cast that would have to be taken back.
        Me.DoSkill(0, 0, -1f);
        Play(0.2f);
        Assert.Equal("", TakeHeard());

        // Commands that no game would send do no harm either.
        Me.DoSkill(1, 0, 0f);
        Me.ChangeMonster(0);
        Me.ChangeMonster(-7);
        Me.SwapMonster(1, 99);
        Play(0.2f);
        Assert.Equal(StateTags.IDLE, Served.CurrentStateTag);
    }

    /// <summary>The client's energy grows with every frame, the server's with every step.</summary>
    [Fact]
    public void ATapAtTheMomentInWhichASkillLightsUpCastsItOnce()
    {
        Fight(3);
        var cost = Served.Skills[0].ModifiableMpCost;
        OnServer(() => Served.RemoveMP(Served.CurMP - cost + 0.01f));
        Mine.CurMPSyncVar.Value = cost;
        Me.DoSkill(0, 0, false);
        Play(0.2f);
        Assert.Equal("CAST", TakeHeard());
        Assert.Equal(Served.CurMP, Mine.CurMP, 0.1f);

        Play(8);
        Assert.Equal("ATTACK shot hit-18:1032@100 done IDLE", TakeHeard());
    }

    [Fact]
    public void EnergyThatWasOnTheWayAtTheTapDoesNotTakeTheCostBack()
    {
        Fight(3);
        var before = Served.CurMP;
        Me.DoSkill(0, 0, false);
        Step(1, 0);
        Mine.CurMPSyncVar.Value = before;

        Play(0.2f);

        Assert.Equal(StateTags.CAST, Mine.CurrentStateTag);
        Assert.Equal(Served.CurMP, Mine.CurMP, 0.1f);
    }

    [Theory]
    [InlineData(StateTags.CAST)]
    [InlineData(StateTags.CHANGE)]
    [InlineData(StateTags.DEAD)]
    public void APlayerWhoComesBackSeesHowMuchOfACastAChangeOrAFallIsLeft(StateTags state)
    {
        Fight(3);
        if (state == StateTags.CAST)
            Own.Use(0);
        else if (state == StateTags.CHANGE)
            Own.Change(1);
        else
            Own.Kill();
        Play(0.8f);
        Rejoin();

        Assert.Equal(state, Mine.CurrentStateTag);
        Assert.Equal(Served.CastTimer + Served.ChangeTimer, Mine.CastTimer + Mine.ChangeTimer, 0.01f);
        Assert.Equal(Served.CurrentState!.Timer, Mine.CurrentState!.Timer, 0.01f);
    }

    [Fact]
    public void ARefusedCastIsNobodysLastOneAndOnlyItsOwnerHearsOfIt()
    {
        Fight(12, 3);
        Perform(Own, 0);
        OnServer(() => Served.SetMP(0));
        Own.Use(1);
        Assert.Equal((StateTags.IDLE, 12), (Mine.CurrentStateTag, Mine.LastSkillCasted!.skillID));

        TakeHeard();
        OnServer(() => Enemy.Served.SetMP(0));
        Enemy.Use(0);
        Assert.Equal("", TakeHeard());
        Assert.Null(Theirs.LastSkillCasted);
    }

    [Fact]
    public void APlayerWhoComesBackStillGetsTheTurbo()
    {
        Rejoin();
        Assert.Equal(SkillAvailability.AVAILABLE, Mine.Skills[3].CanBeUsed());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ADesertedRoomStaysForAPlayerWhoWasToldThatItRuns(bool isAwaited)
    {
        var match = new Match("1", Room.Fighters[0].Contestant, Room.Fighters[1].Contestant);
        var room = default(Room)!;
        NetLoopback.AsServer(() => room = new(match, Store));
        room.Battle.CurrentState = Battle.States.AFTERMATCH;
        if (isAwaited)
            match.AwaitPlayer();

        OnServer(room.Step);

        Assert.Equal(!isAwaited, room.IsOver);
    }

    [Theory]
    [InlineData(0, Battle.States.POSTBATTLE, null)]
    [InlineData(3, Battle.States.AFTERMATCH, RoomDisconnectMessage.Reason.ENDED)]
    public void APlayerWhoComesBackAfterTheEndLearnsTheResult(float seconds, Battle.States phase, RoomDisconnectMessage.Reason? dismissal)
    {
        Own.Kill();
        PlayUntilIdle();
        Enemy.Kill();
        PlayUntilIdle();
        Own.Kill();
        WaitForReward();
        Play(seconds);
        Rejoin();
        Assert.Equal(
            (phase, Battle.BattleResult.Team_1_Won, 1),
            (Battle.CurrentState, Battle.CurrentBattleResult, Battle.receivedReward?.koCount));
        Assert.Equal(dismissal, Dismissal);
        Assert.Equal((0, 1), (Room.Battle.GetNumberOfAliveMonstersInTeam(0), Room.Battle.GetNumberOfAliveMonstersInTeam(1)));
    }

    [Fact]
    public void AJoinThatFailsCostsTheOpponentNothing()
    {
        var stranger = new NetServerConnection("test", _ => throw new IOException(), () => { });
        OnServer(() => Assert.Throws<IOException>(() => Room.Join(Enemy.Fighter, stranger)));
        Room.Leave(stranger);
        Enemy.Served.Owner = null;
        Perform(Own, 0);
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
        Assert.Equal((StateTags.IDLE, Battle.States.INBATTLE), (Mine.CurrentStateTag, Room.Battle.CurrentState));
        Assert.DoesNotContain(Logged, line => line.StartsWith("Exception"));

        static void Send(string command, int first, int second, Action<PacketWriter> writeRest) =>
            NetClient.Send(NetMessage.Command, writer =>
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
        Assert.Equal("CAST they-CAST ATTACK hit-16:1032@102 hit-0:40@102 they-IDLE done IDLE", TakeHeard());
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
        Assert.Equal(("own1", "own0"), (Mine.Data.monsterUID, Me.MonsterTeam!.GetMonster(1)!.monsterUID));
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
            Enemy.Hurt(Enemy.Served.CurHP - 1);
            Me.DoSkill(0, 0, false);
            Play(7);
        }
        WaitForReward();
        Play(3);
        Assert.EndsWith("they-DEAD done IDLE POSTBATTLE:2 AFTERMATCH:2", TakeHeard());
        Assert.Equal(RoomDisconnectMessage.Reason.ENDED, Dismissal);
        Assert.Equal(Battle.BattleResult.Team_0_Won, Battle.CurrentBattleResult);
        var reward = Battle.receivedReward!;
        Assert.Equal((40, "Battle", 10, 25), (reward.gold, reward.chestType, reward.chestId, reward.famePoints));
        Store.Run(transaction =>
        {
            var player = new PlayerRecord(transaction, Own.Fighter.Contestant.Player.PlayerId);
            Assert.Equal((540, 2), (player.GetCurrencies()[Currencies.Gold], player.GetItems("Chest").Count));
            Assert.Equal((25, 1, 2), (GetStatistic("Fame"), GetStatistic("Wins"), GetStatistic("DailyKillsCounter")));

            int GetStatistic(string name) => player.GetStatistic(name);
        });
    }

    [Fact]
    public void AResultThatCannotBeSavedCountsLaterEvenWithoutThePlayer()
    {
        Store.Run(transaction => transaction.Execute(
            $"CREATE TRIGGER full BEFORE INSERT ON statistics BEGIN SELECT RAISE(ABORT, 'The disk is full'); END"));
        Enemy.Kill();
        PlayUntil(() => Enemy.Served.CurHP > 0 && Enemy.IsIdle);
        Enemy.Kill();
        WaitForReward();
        PlayUntil(() => Dismissal != null);
        Assert.Equal(0, Battle.receivedReward!.gold);

        OnServer(() => Room.Leave(Own.Fighter.Player.Owner!));
        OnServer(Room.Step);
        Assert.False(Room.IsOver);

        Store.Run(transaction => transaction.Execute($"DROP TRIGGER full"));
        Assert.True(SpinWait.SpinUntil(() => Room.Saving.IsCompleted, BusyMachine.Timeout));
        OnServer(Room.Step);
        Assert.True(Room.IsOver);
        var player = Own.Fighter.Contestant.Player.PlayerId;
        Assert.Equal(540, Store.Run(transaction => new PlayerRecord(transaction, player).GetCurrencies()[Currencies.Gold]));
    }

    [Theory]
    [InlineData(false, 100, 125)]
    [InlineData(false, 300, 135)]
    [InlineData(true, 300, 100)]
    public void AVictoryBringsMoreFameOverAStrongerPlayerAndNoneOverAFriend(bool isFriendly, int losersFame, int winnersFame)
    {
        var match = new Match("1", Own.Fighter.Contestant, Enemy.Fighter.Contestant) { IsFriendly = isFriendly };
        var ids = match.Contestants.Select(contestant => contestant.Player.PlayerId).ToList();
        Store.Run(transaction => new PlayerRecord(transaction, ids[0]).SetFame(100));
        Store.Run(transaction => new PlayerRecord(transaction, ids[1]).SetFame(losersFame));

        var rewards = BattleRewards.Save(Store, match, Battle.BattleResult.Team_0_Won, knockOuts: [2, 0])!;

        Assert.Equal(winnersFame, Store.Run(transaction => new PlayerRecord(transaction, ids[0]).GetStatistic("Fame")));
        Assert.Equal(isFriendly, rewards.All(reward => reward.famePoints == 0));
    }

    [Theory]
    [InlineData(false, 0, 40)]
    [InlineData(false, 3, 40)]
    [InlineData(true, 3, 150)]
    public void AVictoryWithoutAChestIsSavedTooAndPaysForOneThatFindsNoRoom(bool arenaHasChest, int chests, int gold)
    {
        var match = new Match("1", Own.Fighter.Contestant, Enemy.Fighter.Contestant);
        var id = match.Contestants[0].Player.PlayerId;
        Store.Run(transaction =>
        {
            var player = new PlayerRecord(transaction, id);
            player.GetItems("Chest").ForEach(player.Remove);
            for (var i = 0; i < chests; i++)
                player.Grant("Chest_1");
        });
        if (!arenaHasChest)
            GameDataManager.Instance.ChestDefs.RemoveAll(chest => chest.arenaLevel > 0);

        var reward = BattleRewards.Save(Store, match, Battle.BattleResult.Team_0_Won, knockOuts: [2, 0])![0];

        Assert.Equal((gold, false, 25), (reward.gold, reward.ContainsChest(), reward.famePoints));
        Assert.Equal(25, Store.Run(transaction => new PlayerRecord(transaction, id).GetStatistic("Fame")));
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
        Rejoin();
        Assert.Equal(before, Describe());
        Assert.Empty(BattleEntitySystem.entities.Intersect(former));
        Assert.Equal(
            (StateTags.IDLE, StateTags.CAST, "Focus"),
            (Mine.CurrentStateTag, Theirs.CurrentStateTag, Assert.Single(Mine.BuffDebuffs).Def.name));
        Play(2);
        Me.DoSkill(0, 0, false);
        Play(0.2f);
        Assert.Equal(StateTags.CAST, Served.CurrentStateTag);

        (Battle.States?, bool, int, int, string) Describe() =>
            (Battle.CurrentState, Me.InputEnabled, Player.LocalPlayerTeam, Me.MonsterTeam!.NumMonsters, Theirs.Data.monsterUID);
    }

    /// <summary>A run after a retreating target once went wrong in one battle of fifty.</summary>
    public static TheoryData<int> Seeds => [.. Enumerable.Range(1, 100)];

    /// <summary>Whole battles of random commands against the bot, without latency.</summary>
    [Theory]
    [MemberData(nameof(Seeds))]
    public void TheGameSeesWhatTheServerDoesAndEveryCastEnds(int seed)
    {
        Fight(1, 3, 6);
        var random = new Random(seed);
        var bot = new Bot(Enemy.Fighter);
        var overdue = 0f;
        while (Battle.CurrentState != Battle.States.AFTERMATCH)
        {
            if (Room.IsFighting && random.Next(10) == 0)
                Me.DoSkill(random.Next(4), 0, false);
            if (Room.IsFighting && random.Next(200) == 0 && Me.CanChangeMonster(1) == ChangeAvailability.AVAILABLE)
                Me.ChangeMonster(1);
            Play(Room.StepTime);
            if (Room.IsFighting)
                OnServer(bot.Step);
            overdue = Battle.Monsters.Exists(monster => monster is { CurrentStateTag: StateTags.CAST, CastTimer: 0 })
                ? overdue + Room.StepTime
                : 0;
            Assert.True(overdue < 0.3f, "A cast has not ended");
        }
        Assert.NotNull(Battle.receivedReward);
    }

    private void WaitForReward()
    {
        for (var waited = Stopwatch.StartNew(); Battle.receivedReward == null && waited.Elapsed < BusyMachine.Timeout; Thread.Sleep(1))
            Play(Room.StepTime);
    }

    private void Use(int enemySkill)
    {
        Enemy.Equip(enemySkill);
        Enemy.Use(0);
    }

    private string TakeHeard()
    {
        var heard = string.Join(' ', _heard);
        _heard.Clear();
        return heard;
    }

    private void Fight(params int[] skills)
    {
        Own.Equip(skills);
        Mine.OnStateChangedEvent += (state, _) => _heard.Add(state.ToString());
        Theirs.OnStateChangedEvent += (state, _) => _heard.Add("they-" + state);
        Mine.SkillExecutedEvent += (_, success, _) => _heard.Add(success ? "done" : "failed");
        Theirs.EventDamageReceived += damage => _heard.Add($"hit-{damage.amount}:{(int)damage.damageFlags}@{Theirs.CurHP}");
        Theirs.BuffReceivedEvent += buff => _heard.Add("buff-" + buff.Def.name);
        BattleEvents.ClientOnProjectileSpawned.Add(_ => _heard.Add("shot"));
    }
}
