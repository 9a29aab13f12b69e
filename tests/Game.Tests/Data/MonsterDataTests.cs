namespace MonsterFive.Game.Tests;

public class MonsterDataTests
{
    [Fact]
    public void NumberOfAMonsterComesFromTheDigestOfItsId()
    {
        var monster = new MonsterData { monsterUID = "abc" };
        Assert.Equal(BitConverter.ToInt32([0x90, 0x01, 0x50, 0x98]), monster.HashedMonsterUID);
        monster.monsterUID = "other";
        Assert.Equal(BitConverter.ToInt32([0x90, 0x01, 0x50, 0x98]), monster.HashedMonsterUID);
    }

    [Theory]
    [InlineData(3, 70)]
    [InlineData(0, 100)]
    public void CandyOfLevelsReachedIsSpent(int level, float left) =>
        Assert.Equal(
            left,
            MonsterData.GetCandyForCurrentLevel(level, 100, new() { values = { { 1, 0 }, { 2, 10 }, { 3, 20 }, { 4, 40 } } }));

    [Theory]
    [InlineData("base", 1, 1, 2, 6)]
    [InlineData("base", 2, 2, 0, 0)]
    [InlineData("base", 7, 7, 0, 0)]
    [InlineData("frost", 1, 0, 0, 0)]
    public void TeamConfigBringsTheGeneratedColours(string skin, int option, int optionAfter, int chroma, int color4)
    {
        var monster = new MonsterData { skinGeneratedChromas = { ["base"] = [new("[2,3,4,5,6]"), null, null] } };
        monster.LoadTeamConfig(new() { selectedSkin = skin, selectedChromaOption = option });
        var look = monster.SelectedSkinData;
        Assert.Equal((skin, optionAfter, chroma, color4), (look.skinId, look.selectedChromaOption, look.chromaIndex, look.color4Index));
    }

    [Fact]
    public void TeamEntryKeepsBaseLevelsOnly()
    {
        var monster = new MonsterData
        {
            monsterUID = "u",
            skillID2 = 5,
            styleID = 3,
            attributeLevels = { [MonsterDef.Attribute.Ki] = new(4) { bonus = 9 } },
        };
        var entry = new MonsterTeamEntry(monster);
        monster.Reset();
        monster.LoadTeamConfig(entry);
        Assert.Equal(("u", 5, -1, 3), (entry.MonsterUID, monster.skillID2, monster.GetSkill(4), monster.styleID));
        Assert.Equal(4, monster.attributeLevels[MonsterDef.Attribute.Ki].GetTotalValue());
    }

    [Fact]
    public void MonsterOfATeamEntryTakesOnlySkillsAndStyleFromIt()
    {
        var owned = new MonsterData { monsterUID = "u", level = 4, skillID1 = 1, selectedSkin = "base" };
        var monster = new MonsterData(new() { skillID1 = 8, skillID4 = 9, stanceID = 3, selectedSkin = "frost" }, owned);
        Assert.True(monster is { monsterUID: "u", level: 4, selectedSkin: "base", skillID1: 8, skillID4: 9, styleID: 3 });
        Assert.Same(owned.attributeLevels, monster.attributeLevels);
    }

    [Fact]
    public void CopiedEntryLacksNothing()
    {
        var entry = new MonsterTeamEntry
        {
            nickName = "Al", MonsterUID = "u", skillID1 = 1, skillID2 = 2, skillID3 = 3, skillID4 = 4, stanceID = 5,
            attributeLevels = new() { [MonsterDef.Attribute.Ki] = 6 }, selectedSkin = "frost", selectedChromaOption = 2, pointsLevel = 7,
        };
        var copy = new MonsterTeamEntry();
        copy.GetValuesFrom(entry);
        Assert.Equivalent(entry, copy, strict: true);
    }

    [Fact]
    public void CopiedTeamKeepsItsOwnIdAndListAndSurvivesACopyOfItself()
    {
        var entry = new MonsterTeamEntry();
        var source = new MonsterTeamData { name = "First", uid = "1", monsterEntries = [entry] };
        var team = new MonsterTeamData { uid = "2", monsterEntries = [new(), new()] };
        team.Copy(source);
        source.monsterEntries.Clear();
        team.Copy(team);
        Assert.Equal(("First", "2"), (team.name, team.uid));
        Assert.Same(entry, Assert.Single(team.monsterEntries));
    }

    [Fact]
    public void ChestReplyIsReadOrRefused()
    {
        using var log = new LogRecorder();
        Assert.True(OpenChestResult.TryParse("""{"success":true,"resultCode":3}""", out var result));
        Assert.True(result is { resultCode: OpenChestResultCode.NOW_UNLOCKING, Gold: 0, Egg: null, Candy: null });
        Assert.Empty(log.Lines);
        Assert.False(OpenChestResult.TryParse("<html>", out result));
        Assert.False(OpenChestResult.TryParse(null, out _));
        Assert.Null(result);
        Assert.Equal(2, log.Lines.Count(line => line.StartsWith("Error: [OpenChestResult] - ")));
    }
}
