using MonsterFive.Engine;
using MonsterFive.LocalServers;

namespace MonsterFive.Game.Tests;

public sealed class TutorialBattleTests : DuelTest
{
    private const int Sidestep = 15;
    private const int InkBlot = 11;

    /// <summary>Seconds: longer than a battle may last.</summary>
    private const float ReadingTime = Room.BattleTime + 10;

    private static readonly (int Step, string Race)[] Hatched = [(6, "10"), (10, "11"), (13, "12")];

    private string _playerId;

    [Theory]
    [InlineData(1, "1", 0, Claws)]
    [InlineData(4, "1", 1, CinderSpit)]
    [InlineData(4, "4", 1, 5)]
    [InlineData(4, "7", 1, 7)]
    public void TheBattleWaitsForTheTaughtSkill(int step, string starter, int slot, int skill)
    {
        Start(Arrange(step, starter, Scramble));
        Assert.Equal(Claws, Own.Shown.Skills[0].SkillDef!.id);
        Assert.Equal(skill, Own.Shown.Skills[slot].SkillDef!.id);

        ReadTheLesson();
        Own.Use(slot);

        PlayUntil(() => Enemy.Served.CurHP < Enemy.Served.maxHP, seconds: 5);
        PlayUntil(() => Own.Served.CurHP < Own.Served.maxHP);
        AssertNoErrors();
    }

    [Fact]
    public void TheInkWaitsForTheSidestepAndMisses()
    {
        Start(Arrange(7, "4", Scramble));
        Assert.Equal("4", Own.Shown.Data.monsterRaceID);
        ReadTheLesson();
        Own.Change(1);

        PlayUntil(() => !Enemy.IsIdle);
        Assert.True(Own.IsIdle);
        Assert.Equal(("10", Sidestep), (Own.Shown.Data.monsterRaceID, Own.Shown.Skills[2].SkillDef!.id));
        Assert.Equal(InkBlot, Enemy.Shown.CurrentSkill!.SkillDef!.id);
        ReadTheLesson();
        var hasDodged = false;
        Own.Shown.EventDamageReceived += damage => hasDodged |= damage.damageFlags.HasFlag(
            MonsterController.DamageEventData.DamageFlags.Dodged);
        Perform(Own, 2);

        Assert.True(hasDodged);
        Assert.Equal(Own.Served.maxHP, Own.Served.CurHP);
        PlayUntil(() => Own.Served.CurHP < Own.Served.maxHP);
        AssertNoErrors();
    }

    [Fact]
    public void ADefeatRepeatsTheStep()
    {
        var room = Fight(Arrange(1, "1"), tapInterval: float.PositiveInfinity, seed: 0);

        Assert.Equal(0, room.Fighters[0].MonstersAlive);
        Assert.Equal(("1", 0), ReadProgressAndChests());
    }

    [Theory]
    [InlineData("10", 1, "Monster_7")]
    [InlineData("12", 7, "Monster_10")]
    public void ARaceThatIsOffIsReplaced(string off, int step, string hatched)
    {
        SwitchOff(off);
        Fight(Arrange(step, "1"), tapInterval: 1, seed: 0);
        Assert.Equal($"{step + 1}", ReadProgressAndChests().Item1);
        Assert.Equal(hatched, Store.Run(transaction =>
        {
            var player = new PlayerRecord(transaction, _playerId);
            return EggScripts.Open(player, player.Grant("Egg_0"), accelerate: true).Monster!.ItemId;
        }));
    }

    [Theory]
    [InlineData("10", "11")]
    [InlineData("10", "12")]
    [InlineData("11", "12")]
    [InlineData("10", "11", "12")]
    public void TheProfessorBringsNoMonsterTwiceWhateverRacesAreOff(params string[] off)
    {
        SwitchOff(off);
        foreach (var step in new[] { 7, 11, 14 })
        {
            var team = Arrange(step, "1").Contestants[1].Team;
            Assert.Distinct(Enumerable.Range(0, team.NumMonsters).Select(slot => team.GetMonster(slot)!.monsterRaceID));
        }
    }

    [Fact]
    public void AStepThatIsWonTwiceCountsOnce()
    {
        var first = Arrange(1, "1");
        var second = CreateMatch();

        Fight(first, tapInterval: 1, seed: 0);
        Fight(second, tapInterval: 1, seed: 0);

        Assert.Equal(("2", 1), ReadProgressAndChests());
    }

    /// <summary>The player looks only every five seconds, and then taps any attack that is lit.</summary>
    [Theory]
    [InlineData(1, 30)]
    [InlineData(4, 30)]
    [InlineData(7, 60)]
    [InlineData(11, 60)]
    [InlineData(14, 90)]
    public void ASlowPlayerWinsSoonWithEveryStarter(int step, float maxSeconds)
    {
        foreach (var starter in new[] { "1", "4", "7" })
        {
            for (var seed = 0; seed < 10; seed++)
            {
                var room = Fight(Arrange(step, starter), tapInterval: 5, seed);

                Assert.Equal(($"{step + 1}", 1), ReadProgressAndChests());
                Assert.InRange(room.Battle.m_CurrentBattleTime.Value, 0, maxSeconds);
            }
        }
    }

    private static void SwitchOff(params string[] races)
    {
        var data = GameDataManager.Instance;
        data.MonsterDefs = data.MonsterDefs.Where(race => !races.Contains(race.Key)).ToDictionary();
    }

    /// <summary>A stored team in which nothing is in the slots that the lessons point at.</summary>
    private static void Scramble(PlayerRecord player)
    {
        var user = player.ReadUserData();
        var entries = user.Teams[0].monsterEntries;
        entries.Reverse();
        foreach (var entry in entries)
            (entry.skillID1, entry.skillID2) = (entry.skillID2, entry.skillID1);
        foreach (var (key, text) in user.GetPoolConfigDictionary())
            player.SetText(key, text, readOnly: false);
    }

    private static void TapAnAttack(Fighter pupil, Random random)
    {
        var lit = Enumerable.Range(0, MonsterData.SkillSlots)
            .Where(
                slot => pupil.Monster.CanUseSkill(slot, 1) && pupil.Monster.Skills[slot].SkillDef is { DoesDamage: true, isTurbo: false })
            .ToArray();
        if (lit.Length > 0)
            pupil.UseSkill(lit[random.Next(lit.Length)], 1);
    }

    /// <summary>The battle of a new account that owns what a player owns at this step.</summary>
    private Match Arrange(int step, string starter, Action<PlayerRecord>? change = null)
    {
        Store.Run(transaction =>
        {
            var player = NewPlayers.Create(transaction, $"{step}");
            _playerId = player.Id;
            player.Grant("Monster_" + starter, new() { ["Level"] = step > 3 ? "2" : "1" });
            foreach (var egg in Hatched.Where(egg => egg.Step < step))
                NewPlayers.GrantMonster(player, egg.Race);
            change?.Invoke(player);
        });
        return CreateMatch();
    }

    private Match CreateMatch() => Store.Run(transaction =>
    {
        var player = new PlayerRecord(transaction, _playerId);
        var step = (TutorialStep.WinBattle)TutorialProgress.GetStep(player)!;
        return TutorialMatch.Create(step, new() { UserName = "Pupil", PlayerId = _playerId }, player.ReadUserData(), "ticket");
    });

    private (string? Progress, int Chests) ReadProgressAndChests() => Store.Run(transaction =>
    {
        var player = new PlayerRecord(transaction, _playerId);
        return (player.GetText(GameConfig.TUTORIAL_PROGRESS_KEY), player.GetItems(UserData.ChestClass).Count);
    });

    /// <summary>The game freezes its own battle for a long time, in which the server's must not go on either.</summary>
    private void ReadTheLesson()
    {
        var clock = Room.Battle.CurrentBattleTime;
        var state = Enemy.Served.CurrentStateTag;
        Battle.FreezeBattle();
        Play(ReadingTime);
        Battle.UnfreezeBattle();

        Assert.True(Room.IsFighting);
        Assert.Equal(clock, Room.Battle.CurrentBattleTime);
        Assert.Equal(state, Enemy.Served.CurrentStateTag);
    }

    /// <summary>Plays a battle on the server alone, until its result is saved.</summary>
    private Room Fight(Match match, float tapInterval, int seed)
    {
        NetServer.IsActive = true;
        BattleEntitySystem.Initilalize();
        match.Contestants[0].HasJoined = true;
        var room = new Room(match, Store) { Random = new(seed) };
        room.Battle.CurrentState = Battle.States.PREBATTLE;
        while (!room.IsFighting)
            room.Step();

        var pupil = room.Fighters[0];
        if (match.Tutorial!.Lesson == Lesson.ChangeAndDodge)
        {
            pupil.ChangeMonster(1);
            while (pupil.Enemy.Monster.CurrentStateTag != StateTags.CAST)
                room.Step();
        }
        if (match.Tutorial.Lesson != Lesson.None)
            pupil.UseSkill(0, 1);
        for (var waited = 0f; room.IsFighting; waited += Room.StepTime)
        {
            if (waited >= tapInterval)
            {
                waited = 0;
                TapAnAttack(pupil, room.Random);
            }
            room.Step();
        }
        room.Saving.Wait();
        room.Close();
        return room;
    }
}
