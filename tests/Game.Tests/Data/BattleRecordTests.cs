using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

public class BattleRecordTests
{
    [Fact]
    public void TeamTravelsByteForByte()
    {
        var monster = new MonsterDataInBattle
        {
            nickname = "Al", monsterRaceID = "7", monsterUID = "u1", curHP = 90, curMP = 2, maxHP = 300, maxMP = 10, energyRecover = 0.5f,
            level = 3, skillID1 = 12, attributeLevels = { [MonsterDef.Attribute.Fire] = new(3) },
            MonsterSkinDataActive = new("7", "b") { selectedChromaOption = 2, chromaIndex = 1, color4Index = 4 },
            statistics = { totalDamageDone = 5, turboUsed = true },
        };
        var team = new MonsterTeamInBattle { name = "T" };
        team.SetMonster(3, monster);
        team.SetMonster(5, monster);
        var writer = new PacketWriter();
        team.Serialize(writer);

        const string attributes = """{"Fire":{"baseValue":3,"bonus":0,"bonusPercent":0.0}}""";
        Assert.Equal("010054" + "01" + "03" + "0200416C" + "010037" + "02007531" + "5A" + "00000040" + "F13C" + "0A" + "0000003F" + "03"
            + "0C" + "FBFFFFFFFF" + "FBFFFFFFFF" + "FBFFFFFFFF" + "FBFFFFFFFF" + "3500"
            + Convert.ToHexString(attributes.Select(c => (byte)c).ToArray())
            + "010062" + "010037" + "0100000004" + "00000000" + "00000000" + "05000000" + "00000000" + "00000000" + "00000000" + "0100",
            Convert.ToHexString(writer.Written));

        var reader = new PacketReader(writer.ToArray());
        var read = MonsterTeamInBattle.Deserialize(reader);
        Assert.Equal((0, "T", 1), (reader.Remaining, read.name, read.NumMonsters));
        var back = read.GetMonster(3)!;
        Assert.Equal(
            ("Al", "7", 90, 300, 12, -1, -1),
            (back.nickname, back.monsterRaceID, back.curHP, back.maxHP, back.skillID1, back.skillID4, back.styleID));
        Assert.Equal(3, back.attributeLevels[MonsterDef.Attribute.Fire].GetTotalValue());
        Assert.Equal(monster.MonsterSkinDataActive, back.MonsterSkinDataActive);
        Assert.Equal(0, back.MonsterSkinDataActive.selectedChromaOption);
        Assert.True(back.statistics is { totalDamageDone: 5, turboUsed: true, styleActivated: false });
    }

    [Fact]
    public void MovementAndSkinTravelByteForByte()
    {
        var steps = new MonsterMovementParams
        {
            stepTime = 1,
            waitBetweenSteps = 2,
            heightOffset = 3,
            stepHeight = 4,
            stepLength = 5,
            lastStepMultiplier = 6,
        };
        var skin = new MonsterSkinData("7", "b") { chromaIndex = 1, color1Index = 2, color2Index = 3, color3Index = 4, color4Index = 5 };
        var writer = new PacketWriter();
        steps.Serialize(writer);
        skin.Serialize(writer);
        Assert.Equal(
            "0000" + "0000803F" + "00000040" + "00004040" + "00008040" + "0000A040" + "0000C040" + "010062" + "010037" + "0102030405",
            Convert.ToHexString(writer.Written));

        var reader = new PacketReader(writer.ToArray());
        Assert.Equivalent(new MonsterMovementParams(steps) { curveName = "" }, MonsterMovementParams.Deserialize(reader));
        Assert.Equal(skin, MonsterSkinData.Deserialize(reader));
    }

    [Fact]
    public void CopiedTeamHasItsOwnHitPointsAndFreshStatistics()
    {
        var monster = new MonsterDataInBattle { monsterUID = "A", curHP = 9, statistics = { totalDamageDone = 5 } };
        var team = new MonsterTeamInBattle();
        team.SetMonster(2, monster);

        var copy = new MonsterTeamInBattle(team);
        monster.curHP = 0;

        Assert.True(copy.Monsters is [null, null, { monsterUID: "A", curHP: 9, statistics.totalDamageDone: 0 }, null, null]);
        Assert.Same(monster.attributeLevels, copy.GetMonster(2)!.attributeLevels);
    }

    [Fact]
    public void ResetStatisticsKeepNothing()
    {
        var statistics = MonsterStatistics.Deserialize(new([.. Enumerable.Repeat((byte)1, 26)]));
        statistics.Reset();
        Assert.Equivalent(new MonsterStatistics(), statistics);
    }

    [Theory]
    [InlineData(0, "BCDEA")]
    [InlineData(2, "CBDEA")]
    [InlineData(4, "EBCDA")]
    public void DeadMonsterGoesToTheLastSlot(int slot, string order)
    {
        var team = Team("ABCDE");
        Assert.True(team.SwapDeadMonster(slot));
        Assert.Equal(order, Order(team));
    }

    [Fact]
    public void SlotsOutsideTheTeamChangeNothing()
    {
        var team = Team("ABCDE");
        Assert.False(team.SwapDeadMonster(5));
        Assert.False(team.SwapMonster(0, -1));
        Assert.Null(team.GetMonster(5));
        Assert.True(team.SwapMonster(1, 3));
        Assert.Equal("ADCBE", Order(team));
    }

    [Fact]
    public void StrangerHasNoIndex()
    {
        using var log = new LogRecorder();
        var team = Team("AB");
        Assert.Equal(1, team.GetMonsterIndex(new() { monsterUID = "B" }));
        Assert.Empty(log.Lines);
        Assert.Equal(-1, team.GetMonsterIndex(new() { monsterUID = "X" }));
        Assert.Equal(["Error: [GetMonsterIndex] - the monster provided was not found in the player's team"], log.Lines);
    }

    private static MonsterTeamInBattle Team(string ids)
    {
        var team = new MonsterTeamInBattle();
        for (var i = 0; i < ids.Length; i++)
            team.SetMonster(i, new() { monsterUID = ids[i].ToString() });
        return team;
    }

    private static string Order(MonsterTeamInBattle team) => string.Concat(team.Monsters.Select(monster => monster!.monsterUID));
}
