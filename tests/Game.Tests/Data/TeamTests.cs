/*
 * Follows a player's teams from stored text through ParseTeams, repair against the monster pool,
 * and back out through GetPoolConfigDictionary. Several tests take tables out of the shared
 * GameDataManager to see what becomes of entries that refer to them. xUnit makes a new instance
 * for each test, so the constructor rebuilds SmallWorld's tables before each one. Pool monsters
 * have one-letter ids, which lets Order show a whole team as a short string.
 */
namespace MonsterFive.Game.Tests;

public class TeamTests
{
    private readonly UserData _user = new();

    public TeamTests() => SmallWorld.Create();

    [Fact]
    public void NewPlayerGetsFiveTeamsOfDressedPoolMonsters()
    {
        _user.MonsterPool = SmallWorld.Pool("ABC");
        // A dictionary without a "Teams" key is what marks the player as new. The pool has only
        // three monsters, so each team ends up with those three.
        _user.ParseTeams([]);

        Assert.True(_user.m_noTeamsInOnlineService);
        Assert.Equal(["ABC", "ABC", "ABC", "ABC", "ABC"], _user.Teams.Select(Order));
        var entry = _user.Teams[0].monsterEntries[0];
        // The entry is dressed from race "1": skill 1 in the first slot, the turbo skill in the
        // fourth, and the style open at level 1. Fire gets to level 2 on the points of a level 1
        // monster.
        Assert.Equal((1, SmallWorld.Turbo, SmallWorld.Style, "base", 2),
            (entry.skillID1, entry.skillID4, entry.stanceID, entry.selectedSkin, entry.attributeLevels[MonsterDef.Attribute.Fire]));
        // The pool monster is dressed as well, not just its team entry.
        Assert.Equal("base", _user.MonsterPool[0].SelectedSkinData.skinId);
    }

    /// <summary>
    /// Entries that are null, unknown to the pool (X) or repeated (the second A) are dropped, then
    /// the team is filled in pool order: AXAB shrinks to AB and grows to ABCDE. Five is only the
    /// size to fill up to, as the six valid entries of FEDCBA all stay, in their order.
    /// </summary>
    [Theory]
    [InlineData("AXAB", "ABCDE")]
    [InlineData("FEDCBA", "FEDCBA")]
    [InlineData("", "ABCDE")]
    public void TeamIsRepairedFromThePool(string before, string after)
    {
        var team = new MonsterTeamData
        {
            monsterEntries = [null!, .. before.Select(id => new MonsterTeamEntry { MonsterUID = id.ToString() })],
        };
        UserData.CompleteTeamIfNeeded(SmallWorld.Pool("ABCDEF"), team);
        Assert.Equal(after, Order(team));
    }

    [Fact]
    public void StoredFormIsReadBackAndFixed()
    {
        _user.MonsterPool = SmallWorld.Pool("A");
        _user.Teams = [new()
        {
            name = "Team_0",
            monsterEntries = [new(_user.MonsterPool[0]) { nickName = "Al", attributeLevels = { [MonsterDef.Attribute.Fire] = 2 } }],
        }];
        _user.SelectedTeamIndex = 3;
        var stored = _user.GetPoolConfigDictionary();

        // The comparison covers member order and names too: attributes are written by name, and
        // what was not chosen as -1 or an empty string. Changing any of this changes the stored
        // form.
        Assert.Equal(
            """[{"name":"Team_0","monsterEntries":[{"nickName":"Al","MonsterUID":"A","skillID1":-1"""
            + ""","skillID2":-1,"skillID3":-1,"skillID4":-1,"stanceID":-1"""
            + ""","attributeLevels":{"Fire":2},"selectedSkin":"","selectedChromaOption":0}]}]""",
            DataUtils.Decompress(stored["Teams"]));
        Assert.Equal("3", stored["SelectedTeamIndex"]);

        // A second UserData shares the pool but none of the teams, so what it shows can only come
        // from the stored text. Index 3 holds although one team was stored, because ParseTeams
        // makes up the missing ones.
        var read = new UserData { MonsterPool = _user.MonsterPool };
        read.ParseTeams(stored.ToDictionary(pair => pair.Key, pair => new UserDataRecord { Value = pair.Value }));
        Assert.False(read.m_noTeamsInOnlineService);
        Assert.Equal(("Team_0", "Al", 2, (short)3), (read.Teams[0].name, read.Teams[0].monsterEntries[0].nickName,
            read.Teams[0].monsterEntries[0].attributeLevels[MonsterDef.Attribute.Fire], read.SelectedTeamIndex));
    }

    [Fact]
    public void AMonsterWhoseRaceIsGoneKeepsItsPlaceInWhatIsStored()
    {
        var races = GameDataManager.Instance.MonsterDefs;
        var teams = """[{"monsterEntries":[{"MonsterUID":"A"},{"MonsterUID":"B","selectedSkin":"frost"},{"MonsterUID":"C"}]}]""";
        // Race "2" is unknown in this load, so B disappears from the playable team.
        Load([]);
        Assert.Equal("AC", Order(_user.Teams[0]));
        // The player now sees C, A. Storing must put B back at its old place in the middle, which
        // gives C, B, A once the race is known again.
        _user.Teams[0].monsterEntries.Reverse();
        teams = _user.GetPoolConfigDictionary()["Teams"];

        Load(races);

        Assert.Equal("CBA", Order(_user.Teams[0]));
        // B's skin returns as it was stored, even though frost has no skin for race "2".
        Assert.Equal("frost", _user.Teams[0].monsterEntries[1].selectedSkin);

        void Load(Dictionary<string, MonsterDef> known)
        {
            var items = "ABC".Select(id => new ItemInstanceData
            {
                ItemClass = "Monster",
                ItemId = id == 'B' ? "Monster_2" : "Monster_1",
                ItemInstanceId = $"{id}",
            });
            // An empty dictionary stands for a game that knows race "1" only. The table has to be
            // set before ParseAllData, which reads it. The teams variable is captured, so the
            // second call parses the text that was stored in between.
            GameDataManager.Instance.MonsterDefs = known.Count > 0 ? known : new() { ["1"] = races["1"] };
            _user.ParseAllData(new() { UserInventory = [.. items], UserData = new() { ["Teams"] = new() { Value = teams } } });
        }
    }

    /// <param name="edit">A skill that the player puts into the first slot meanwhile; 0 for none.</param>
    [Theory]
    [InlineData(0, 5)]
    [InlineData(4, 4)]
    public void SkillsStylesAndSkinsThatAreGoneStayInWhatIsStored(int edit, int firstSkill)
    {
        var data = GameDataManager.Instance;
        var (skills, styles, skins) = (data.SkillDefs, data.StyleLearningDefs, data.MonsterSkinDefs);
        _user.MonsterPool = SmallWorld.Pool("A");
        var monster = _user.MonsterPool[0];
        // Level 2 opens skill 4 and style 8, and the learned skill 5 counts as bought. The stored
        // choices are thus valid while the tables are complete.
        monster.level = 2;
        monster.learnedSkills = [5];
        const string Chosen = """
            "skillID2":2,"skillID3":3,"skillID4":9,"stanceID":8,"attributeLevels":{},"selectedSkin":"frost","selectedChromaOption":2
            """;
        var teams = $$"""[{"monsterEntries":[{"MonsterUID":"A","skillID1":5,{{Chosen}}}]}]""";

        // Filtered copies replace the tables, so the full ones stay intact and can be put back
        // below.
        data.SkillDefs = skills.Where(skill => skill.Key != 5).ToDictionary();
        data.StyleLearningDefs = styles.FindAll(row => row.StyleId != 8);
        data.MonsterSkinDefs = skins.FindAll(family => family.IsBaseSkin);
        Load();
        // The stored choices go onto the monster first; the next two calls then replace those that
        // the reduced tables no longer offer, giving skill 1, style 6 and the base skin.
        monster.LoadTeamConfig(_user.Teams[0].monsterEntries[0]);
        UserData.ValidateLoadout(monster);
        UserData.AssignBaseSkin(monster);
        Assert.Equal((1, SmallWorld.Style, "base"), (monster.skillID1, monster.styleID, monster.selectedSkin));
        if (edit != 0)
            monster.skillID1 = edit;
        // The new entry is built from the fallbacks. Skill 5, style 8 and frost can return only
        // through what loading left behind in _user or the monster, and a slot that the player has
        // changed since, like skill 4, must not be overwritten by it.
        _user.Teams[0].monsterEntries = [new(monster)];
        teams = _user.GetPoolConfigDictionary()["Teams"];

        (data.SkillDefs, data.StyleLearningDefs, data.MonsterSkinDefs) = (skills, styles, skins);
        Load();

        var entry = _user.Teams[0].monsterEntries[0];
        Assert.Equal((firstSkill, 8, "frost", 2), (entry.skillID1, entry.stanceID, entry.selectedSkin, entry.selectedChromaOption));

        void Load() => _user.ParseTeams(new() { ["Teams"] = new() { Value = teams } });
    }

    [Fact]
    public void TheLongestTeamsThatTheGameStoresAreReadBack()
    {
        _user.MonsterPool = SmallWorld.Pool("A");
        // Each member is filled to a generous length, with a level for every attribute, to come
        // close to the largest text that normal play stores. If the limit on reading were lowered
        // beneath this, full teams would be lost.
        var entry = new MonsterTeamEntry(_user.MonsterPool[0])
        {
            MonsterUID = new('A', 32),
            nickName = new('n', 16),
            pointsLevel = 10,
            attributeLevels = Enum.GetValues<MonsterDef.Attribute>().ToDictionary(attribute => attribute, _ => 1),
        };
        var team = new MonsterTeamData { name = "Full", monsterEntries = [.. Enumerable.Repeat(entry, MonsterTeamData.MaxEntries)] };
        _user.Teams = [team, team, team, team, team];

        var read = new UserData { MonsterPool = _user.MonsterPool };
        read.ParseTeams(_user.GetPoolConfigDictionary().ToDictionary(pair => pair.Key, pair => new UserDataRecord { Value = pair.Value }));

        // No pool monster has the 32-letter id, so the entries themselves are replaced; the name
        // is what proves that the text was read.
        Assert.All(read.Teams, stored => Assert.Equal("Full", stored.name));
    }

    [Fact]
    public void HashFollowsTeamsAndSelection()
    {
        var hash = _user.GetPoolConfigHash();
        // The hash covers the teams as JSON, here an empty list, followed directly by the selected
        // index.
        Assert.Equal(DataUtils.CalculateMD5Hash("[]0"), hash);
        _user.SelectedTeamIndex = 1;
        Assert.NotEqual(hash, _user.GetPoolConfigHash());
    }

    /// <summary>
    /// The second row has a null team, a team with null entries and seven teams instead of five.
    /// 40000 does not fit in a short, 7 is past the last team and x is no number, so all of these
    /// select team 0. Index 4 stays valid with an empty list, since five teams are made anyway.
    /// </summary>
    [Theory]
    [InlineData("H4sIbroken", "0", 0)]
    [InlineData("[null,{\"monsterEntries\":null},{},{},{},{},{}]", "7", 0)]
    [InlineData("null", "40000", 0)]
    [InlineData("[{\"$type\":\"System.IO.FileInfo, System.Runtime\",\"name\":\"a\"}]", "x", 0)]
    [InlineData("[]", "4", 4)]
    public void DamagedTeamsStillPlay(string teams, string index, short selected)
    {
        using var log = new LogRecorder();
        _user.MonsterPool = SmallWorld.Pool("AB");
        _user.ParseTeams(new() { ["Teams"] = new() { Value = teams }, ["SelectedTeamIndex"] = new() { Value = index } });
        Assert.Equal(["AB", "AB", "AB", "AB", "AB"], _user.Teams.Select(Order));
        Assert.Equal(selected, _user.SelectedTeamIndex);
        // Only the first text fails to parse and is reported. The others are read, odd as they
        // are, and repaired without this warning.
        Assert.Equal(
            teams.StartsWith("H4sI") ? 1 : 0,
            log.Lines.Count(line => line.StartsWith("Warning: Monster teams could not be parsed.")));
    }

    [Theory]
    [InlineData("\"stanceID\":null")]
    [InlineData("\"savedAttributePoints\":12,\"unspentAttributePoints\":3")]
    public void NeitherANullNumberNorFormerMembersCostATeam(string members)
    {
        _user.MonsterPool = SmallWorld.Pool("AB");
        _user.ParseTeams(new()
        {
            ["Teams"] = new() { Value = $$"""[{"name":"Mine","monsterEntries":[{"MonsterUID":"B",{{members}}}]}]""" },
        });

        Assert.Equal(("Mine", "BA"), (_user.Teams[0].name, Order(_user.Teams[0])));
        // A null leaves the number at its default of -1, the same as when the member is absent.
        // Unknown members are passed over.
        Assert.Equal(-1, _user.Teams[0].monsterEntries[0].stanceID);
    }

    /// <summary>
    /// Five teams of 150 make 750 entries, which are read. Five of 3000 make 15000, which are
    /// refused, and the teams made up instead have no name.
    /// </summary>
    [Theory]
    [InlineData(150, "Mine")]
    [InlineData(3000, null)]
    public void StoredTeamsMayBeAsLongAsRealOnesAndNoLonger(int monsters, string? name)
    {
        _user.MonsterPool = SmallWorld.Pool("A");
        UserData.AssignDefaults(_user.MonsterPool[0]);
        var entry = new MonsterTeamEntry(_user.MonsterPool[0]) { MonsterUID = Guid.NewGuid().ToString("N") };
        _user.Teams = [.. Enumerable.Repeat(
            new MonsterTeamData { name = "Mine", monsterEntries = [.. Enumerable.Repeat(entry, monsters)] }, 5)];

        // The stored text is produced before ParseTeams starts, so one UserData can be both writer
        // and reader.
        _user.ParseTeams(new() { ["Teams"] = new() { Value = _user.GetPoolConfigDictionary()["Teams"] } });

        Assert.Equal(name, _user.Teams[0].name);
    }

    private static string Order(MonsterTeamData team) => string.Concat(team.monsterEntries.Select(entry => entry.MonsterUID));
}
