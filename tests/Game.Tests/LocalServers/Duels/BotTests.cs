using System.Runtime.CompilerServices;
using MonsterFive.Engine;
using MonsterFive.LocalServers;
using MonsterFive.Workshop;

namespace MonsterFive.Game.Tests;

public sealed class BotTests : GameTest
{
    private const int Battles = 100;

    private readonly Store _store;
    private readonly Random _random = new(1);

    public BotTests()
    {
        GameTables.Load();
        BattleEntitySystem.Initilalize();
        NetServer.IsActive = true;
        _store = new(Path.Combine(Files.DataFolder, "players.db"));
    }

    public override void Dispose()
    {
        NetServer.Stop();
        _store.Dispose();
        base.Dispose();
    }

    [Theory]
    [InlineData(1)]
    [InlineData(5)]
    [InlineData(10)]
    public void BattlesEndInTimeAndLeaveNothingBehind(int level)
    {
        var battles = Enumerable.Range(0, Battles).Select(_ => Fight(level)).ToArray();
        var average = battles.Average(battle => battle.Seconds);
        Assert.True(average is >= 120 and <= 160, $"battles last {average:0} seconds on average, not 120 to 160: ./game bench balance");
        Assert.InRange(battles.Count(battle => battle.Seconds >= 180), 0, Battles / 10);
        Assert.Empty(BattleEntitySystem.entities);
        GC.Collect();
        Assert.DoesNotContain(battles, battle => battle.Room.IsAlive);
    }

    [Fact]
    public void EqualTeamsWinEquallyOftenOnBothSides()
    {
        using var battles = new BotBattles(seed: 1);
        var winRates = BotBattles.GetRaces(level: 1).Select(race => battles.GetWinRate(200, race, level: 1, enemyRace: race));
        Assert.InRange(winRates.Average(), 46, 54);
    }

    [Theory]
    [InlineData(1, 1, 1)]
    [InlineData(3, 5, 5)]
    [InlineData(3, 4, 5)]
    [InlineData(5, 2, 3)]
    [InlineData(1, 10, 9)]
    [InlineData(5, 10, 10)]
    public void ABotHasItsArenasLevelButStaysCloseToItsOpponent(int arena, int opponentLevel, int expected) =>
        Assert.Equal(expected, BattleTeams.CreateForBot(MakeBot(opponentLevel).Team, arena).GetMonster(0)!.level);

    [Fact]
    public void BotsUseEverySkillThatCanBeLearnedAndNothingGoesWrong()
    {
        const int level = 10;
        const int maxBattles = 60;
        using var battles = new BotBattles(seed: 1);
        foreach (var race in BotBattles.GetRaces(level))
        {
            foreach (var skill in BotMonsters.GetLearnableSkills(race, level))
            {
                for (var i = 0; i < maxBattles && !battles.UsedSkills.Contains(skill); i++)
                    battles.GetWinRate(1, race, level, skill);
            }
        }
        var learnable = GameDataManager.Instance.MonsterSkillDefs.Select(row => GameDataManager.Instance.SkillDefs[row.SkillId]);
        Assert.Empty(learnable.Except(battles.UsedSkills).Select(skill => skill.name));
        Assert.Empty(Errors);
    }

    [Fact]
    public void ARaceWithoutDrawingsFightsToo()
    {
        using var battles = new BotBattles(seed: 1);
        GameDataManager.Instance.MonsterSkinDefs = [new() { Id = "base", IsBaseSkin = true }];
        battles.GetWinRate(battles: 1, "9", level: 10);
        Assert.Equal(1, battles.Played);
    }

    [Fact]
    public void LoadoutsVaryAndAlwaysHoldAnAttack()
    {
        var random = new Random(1);
        var monsters = Enumerable.Range(0, 20).Select(_ => BotMonsters.Create("9", 10, random)).ToArray();
        Assert.All(monsters, monster => Assert.True(GameDataManager.Instance.SkillDefs[monster.skillID1].HasAITag("attack")));
        Assert.True(monsters.DistinctBy(monster => monster.skillID3).Count() > 5);
    }

    [Fact]
    public void MostBotsOfEachRaceBringAnAnswerToStrongCasts()
    {
        const int level = 10;
        Assert.All(BotBattles.GetRaces(level), race =>
        {
            var skills = Enumerable.Range(0, 60).Select(_ => GameDataManager.Instance.SkillDefs[BotMonsters.Create(race, level, _random).skillID3]);
            Assert.InRange(skills.Count(SkillAnswer.IsAnswer), 31, 60);
        });
    }

    [Fact]
    public void ABotSpendsItsPointsOnItsAttacks()
    {
        var random = new Random(1);
        Assert.All(Enumerable.Range(0, 20).Select(_ => BotMonsters.Create("9", 10, random)), monster =>
        {
            var attribute = GameDataManager.Instance.SkillDefs[monster.skillID1].attribute;
            Assert.Equal(attribute, monster.attributeLevels.MaxBy(level => level.Value.baseValue).Key);
        });
    }

    [Fact]
    public void OnlyAMonsterWithALenderBehindItBorrowsATurbo()
    {
        var guestSolo = GameDataManager.Instance.FindSkillByName("GuestSolo")!;
        var team = BotMonsters.CreateTeam(Enumerable.Repeat(("11", 10), 5), new Random(1), guestSolo);
        Assert.Equal([1, 3], Enumerable.Range(0, 5).Where(slot => team.GetMonster(slot)!.skillID4 == guestSolo.id));
    }

    [Theory]
    [InlineData(65, 990, 1000)]
    [InlineData(45, 0, 0)]
    public void ScreeningMeasuresAStrongSkillInFullAndDropsAWeakOne(int winRate, int minInFull, int maxInFull)
    {
        const int maxBattles = 500;
        var random = new Random(1);
        var inFull = 0;
        for (var skill = 0; skill < 1000; skill++)
        {
            var played = 0;
            Screening.Measure(Play, limit: 65, maxBattles);
            if (played == maxBattles)
                inFull++;

            double Play(int battles)
            {
                played += battles;
                return 100.0 * Enumerable.Range(0, battles).Count(_ => random.Next(100) < winRate) / battles;
            }
        }
        Assert.InRange(inFull, minInFull, maxInFull);
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    private (WeakReference Room, float Seconds) Fight(int level)
    {
        var room = new Room(new("1", MakeBot(level), MakeBot(level)), _store) { Random = _random };
        var battle = room.Battle;
        battle.CurrentState = Battle.States.PREBATTLE;
        var seconds = 0f;
        var overdue = 0;
        while (battle.CurrentState < Battle.States.POSTBATTLE)
        {
            room.Step();
            overdue = battle.Monsters.Exists(monster => monster is { CurrentStateTag: StateTags.CAST, CastTimer: 0 }) ? overdue + 1 : 0;
            Assert.True(overdue <= 2, "A cast has not ended");
            if (battle.CurrentState == Battle.States.INBATTLE)
                seconds = battle.CurrentBattleTime;
        }
        room.Close();
        return (new(room), seconds);
    }

    private Contestant MakeBot(int level)
    {
        var model = new MonsterTeamInBattle();
        for (var slot = 0; slot < model.NumOfMonsterSlots; slot++)
            model.SetMonster(slot, GameDataManager.Instance.CreateMonster("1", level));
        return new() { Player = new() { UserName = "Bot", PlayerId = "" }, Team = BattleTeams.CreateForBot(model, random: _random) };
    }
}
