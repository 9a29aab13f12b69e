using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

public class ProgressionTests
{
    private readonly GameDataManager _data = SmallWorld.Create();

    [Theory]
    [InlineData(-1, 0)]
    [InlineData(399, 1)]
    [InlineData(400, 2)]
    [InlineData(5000, 3)]
    public void ArenaFollowsFame(int fame, int arena) => Assert.Equal(arena, _data.GetArenaForFame(fame));

    [Theory]
    [InlineData(1, 4, 8)]
    [InlineData(2, -1, 7)]
    [InlineData(3, -1, -1)]
    public void NextLevelsBringSkillsAndStyles(int level, int skill, int style)
    {
        var monster = new MonsterData { monsterRaceID = "1", level = level };
        Assert.Equal((skill, style), (_data.GetNextSkillToLearn(monster), _data.GetNextStyleToLearn(monster)));
    }

    [Fact]
    public void RacesThatNothingEvolvesIntoFollowTheTables()
    {
        Assert.Equal(["1"], _data.GetAllNonEvolvedMonsters()!.Select(race => race.ID));
        _data.MonsterEvolutionDefs = [];
        Assert.Equal(["1", "2"], _data.GetAllNonEvolvedMonsters()!.Select(race => race.ID));
    }

    [Theory]
    [InlineData(0, 1, 100, -1)]
    [InlineData(2, 2, 110, 4)]
    [InlineData(9, 3, 120, 4)]
    public void MonsterForBattleStaysWithinItsLevels(int level, int clamped, int hitPoints, int thirdNormal)
    {
        _data.MonsterSkillDefs.RemoveRange(2, 2);
        var monster = _data.CreateMonster("1", level)!;
        Assert.Equal((clamped, hitPoints, hitPoints, 2f), (monster.level, monster.maxHP, monster.curHP, monster.curMP));
        Assert.Equal(thirdNormal, monster.skillID3);
        Assert.Null(_data.CreateMonster("X", 1));
    }

    [Theory]
    [InlineData("1", 2, 30, true)]
    [InlineData("1", 2, 29, false)]
    [InlineData("1", 10, 0, true)]
    [InlineData("X", 2, 30, false)]
    public void CandyIsOfNoUseOnceItPaysForEveryLevel(string race, int level, int candy, bool isEnough) =>
        Assert.Equal(isEnough, GameDataUtils.MonsterHasExperienceToMaxLevel(new()
        {
            monsterRaceID = race,
            level = level,
            totalCandy = candy,
        }));

    /// <summary>Level 2 costs 10, or cost less when the monster reached it, and level 3 costs 20.</summary>
    [Theory]
    [InlineData(4, 0, 26)]
    [InlineData(10, 0, 20)]
    [InlineData(30, 20, 20)]
    public void TheNextLevelAlsoCostsWhatThePresentOneHasBecomeDearer(int candy, float owned, float needed)
    {
        var monster = new MonsterData { monsterRaceID = "1", level = 2, totalCandy = candy };
        Assert.Equal((owned, needed), (_data.GetCandyForNextLevel(monster), _data.GetLevelUpPrice(monster)!.Value.Candy));
    }

    [Theory]
    [InlineData(1, new[] { 1, 2, 3, SmallWorld.Turbo })]
    [InlineData(0, new[] { -1, -1, -1, -1 })]
    public void DefaultSkillsAreThreeNormalOnesAndATurbo(int level, int[] skills)
    {
        var monster = new MonsterData { monsterRaceID = "1", level = level };
        UserData.AssignDefaultSkills(monster);
        Assert.Equal(skills, Skills(monster));
    }

    [Theory]
    [InlineData(4, 1, 2)]
    [InlineData(9, 3, 0)]
    [InlineData(20, 3, 11)]
    public void AttributeLevelsAreBoughtUntilPointsOrLevelsEnd(int points, int level, int left)
    {
        var monster = new MonsterData { monsterRaceID = "1" };
        Assert.Equal(left, UserData.TryToLevelUpAttribute(points, MonsterDef.Attribute.Fire, _data.MonsterDefs["1"], monster));
        Assert.Equal(level, monster.attributeLevels[MonsterDef.Attribute.Fire].baseValue);
    }

    [Fact]
    public void TheLastAttributeLevelIsForSaleInACurveWithoutLevelZero()
    {
        _data.AttributeLevelUpCostCurves[1].values.Remove(0);
        var monster = new MonsterData { monsterRaceID = "1" };
        Assert.Equal(11, UserData.TryToLevelUpAttribute(20, MonsterDef.Attribute.Fire, _data.MonsterDefs["1"], monster));
        Assert.Equal(3, monster.GetAttributeLevel(MonsterDef.Attribute.Fire));
    }

    [Fact]
    public void FreePointsFollowThePrioritiesOfTheSkills()
    {
        // 12 points, Fire 3 to Water 1: shares of 9 and 3 buy Fire 3 and Water 1.
        var monster = new MonsterData { monsterRaceID = "1", level = 2 };
        UserData.AssignDefaultSkills(monster);
        UserData.AutoAssignAttributePoints(monster);
        Assert.Equal(
            (3, 1),
            (monster.attributeLevels[MonsterDef.Attribute.Fire].baseValue, monster.attributeLevels[MonsterDef.Attribute.Water].baseValue));
        Assert.Equal(12, _data.GetAssignedAttributePoints(monster));
    }

    [Theory]
    [InlineData(new[] { 1, 2, 3, 9 }, true, new[] { 1, 2, 3, 9 })]
    [InlineData(new[] { 1, 2, 3, -1 }, false, new[] { 1, 2, 3, 9 })]
    [InlineData(new[] { 9, 2, 3, -1 }, false, new[] { 1, 2, 3, 9 })]
    [InlineData(new[] { 1, 1, 3, 9 }, false, new[] { 1, 2, 3, 9 })]
    [InlineData(new[] { 5, 2, 3, 9 }, false, new[] { 1, 2, 3, 9 })]
    public void SkillsThatDoNotFitAreReplaced(int[] skills, bool valid, int[] after)
    {
        var monster = new MonsterData { monsterRaceID = "1", level = 1 };
        for (var slot = 0; slot < skills.Length; slot++)
            monster.SetSkill(slot, skills[slot]);
        Assert.Equal(valid, UserData.ValidateSkills(monster, assignDefault: true));
        Assert.Equal(after, Skills(monster));
    }

    [Fact]
    public void StyleMustBelongToTheLevel()
    {
        var monster = new MonsterData { monsterRaceID = "1", level = 2, styleID = 7 };
        Assert.False(UserData.ValidateStyle(monster, assignDefault: true));
        Assert.Equal(8, monster.styleID);
        Assert.True(UserData.ValidateStyle(monster, assignDefault: true));
    }

    [Theory]
    [InlineData(2, true)]
    [InlineData(3, false)]
    [InlineData(12, false)]
    public void AttributeLevelsMustExistAndBePaidFor(int fire, bool valid)
    {
        var monster = new MonsterData
        {
            monsterRaceID = "1",
            level = 1,
            skillID1 = 1,
            attributeLevels = { [MonsterDef.Attribute.Fire] = new(fire) },
        };
        Assert.Equal(valid, UserData.ValidateAttributeLevels(monster, assignDefault: true));
        Assert.Equal(2, monster.attributeLevels[MonsterDef.Attribute.Fire].baseValue);
    }

    [Fact]
    public void TheSkillsAndPointsOfANewLevelAreUsedInEveryTeam()
    {
        var user = new UserData { MonsterPool = SmallWorld.Pool("AB") };
        user.ParseTeams([]);
        var monster = user.MonsterPool[0];
        var others = Write("B");

        monster.level = 2;
        user.SpendGrowth(monster);

        Assert.All(user.Teams, team =>
        {
            monster.LoadTeamConfig(team.monsterEntries.Find(entry => entry.MonsterUID == "A")!);
            Assert.Equal([1, 2, 3, SmallWorld.Turbo], Skills(monster));
            Assert.Equal(12, _data.GetAssignedAttributePoints(monster));
        });
        Assert.Equal(others, Write("B"));

        string Write(string id) => Json.Write(user.Teams.SelectMany(team => team.monsterEntries.FindAll(entry => entry.MonsterUID == id)));
    }

    private static int[] Skills(MonsterData monster) => [.. Enumerable.Range(0, 4).Select(monster.GetSkill)];
}
