/*
 * Runs GameDataManager against a mocked back end to check which tables it fetches, caches, parses
 * and keeps. The player's record brings a Manifest of table versions and the Config; the manager
 * then asks by name for the tables whose version it lacks, along with a fresh Manifest. The mock
 * notes each such request as one line of names, which most tests compare. Each test starts with
 * the game's real tables at version 1, and Restart drops the tables in memory so that the next
 * Retrieve has to rely on the cache.
 */
using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

public sealed class TitleDataTests : GameTest
{
    private static readonly Dictionary<string, string> Tables = DataUtils.GetTitleDataDictionaryFromFiles(ignoreCache: true)!;

    private readonly TitleDataBackEnd _backEnd;
    private readonly GameDataManager _data = GameDataManager.Instance;

    public TitleDataTests()
    {
        _backEnd = TitleDataBackEnd.Use();
        _data.Reset();
        foreach (var (key, text) in Tables)
            _backEnd.TitleData[key] = text;
        _backEnd.RecordTitleData["Config"] = """{"matchmakerIP":"http://here","socialServerIP":"there"}""";
        // This follows the loop because it also writes the Manifest into the title data that the
        // mock serves.
        SetVersions(Tables.Keys.ToDictionary(key => key, _ => 1));
    }

    /// <summary>
    /// The manager is shared by the whole process, so its tables must not reach the next test.
    /// </summary>
    public override void Dispose()
    {
        _data.Reset();
        base.Dispose();
    }

    [Fact]
    public void OnlyTablesWithANewVersionAreFetched()
    {
        Assert.True(Retrieve());
        // A single request names all the tables, plus one for the Manifest.
        Assert.Equal(Tables.Count + 1, _backEnd.Asked.Single().Split(' ').Length);
        Assert.Equal(new GameContent().Monsters.Count, _data.MonsterDefs.Count);
        Assert.Equal("attack", _data.SkillDefs[1].aiTags[0]);

        Restart();
        Assert.True(Retrieve());
        // With unchanged versions the cache serves everything, so no second request is made.
        Assert.Single(_backEnd.Asked);

        Restart();
        // ChestDefs still has version 1 and the other tables are not listed; only EggDefs is newer
        // than the cache.
        SetVersions(new() { ["EggDefs"] = 2, ["ChestDefs"] = 1 });
        Assert.True(Retrieve());
        Assert.Equal("EggDefs Manifest", _backEnd.Asked[^1]);
    }

    [Fact]
    public void ATableThatIsPublishedWhileTheGameRunsComesWithTheNextRecord()
    {
        Assert.True(Retrieve());
        var skills = _data.SkillDefs;
        // "Unknown" is no table of the game and must not make the retrieval fail.
        SetVersions(new() { ["EggDefs"] = 2, ["Unknown"] = 1 });
        _backEnd.TitleData["EggDefs"] = "id,Name\n4,Spotted";
        _backEnd.Fails = true;
        Assert.True(Retrieve());
        // The same object shows that a failed fetch leaves the tables in memory alone rather than
        // rebuilding them.
        Assert.Same(skills, _data.SkillDefs);
        _backEnd.Fails = false;

        Assert.True(Retrieve());

        // No Restart was needed: the failed version counted as missing, so the next record fetched
        // it and put it to use.
        Assert.Equal("Spotted", Assert.Single(_data.EggDefs).Name);
        skills = _data.SkillDefs;
        Assert.True(Retrieve());
        // Without a new version the tables are not even parsed again.
        Assert.Same(skills, _data.SkillDefs);
    }

    [Theory]
    [InlineData("http://elsewhere", "local")]
    [InlineData("http://127.0.0.1:5000", "other")]
    public void NothingIsKeptFromAnotherBackEndOrTitleThatCountsItsVersionsFromOne(string address, string title)
    {
        _backEnd.TitleData["CatalogManifest"] = "1";
        Assert.True(Retrieve());
        Assert.True(RetrieveCatalog());
        // A copy is needed, as the list itself is cleared next.
        var asked = _backEnd.Asked.ToArray();
        _backEnd.Asked.Clear();
        Restart();

        GameConfig.PLAYFAB_SERVICE_ADDRESS = address;
        GameConfig.TITLE_ID = title;

        Assert.True(Retrieve());
        Assert.True(RetrieveCatalog());
        // The version numbers are the same as before, so only the changed address or title can
        // make the cache unfit. The same requests must then be made again, in the same order, for
        // tables and catalogue alike.
        Assert.Equal(asked, _backEnd.Asked);
    }

    [Fact]
    public void ATablePublishedDuringTheRetrievalIsFetchedAtTheNextStart()
    {
        Assert.True(Retrieve());
        Restart();
        SetVersions(new() { ["EggDefs"] = 2, ["ChestDefs"] = 1 });
        // This must come after SetVersions, which writes both manifests. The record still says
        // ChestDefs 1, while the Manifest fetched with the tables already says 2.
        _backEnd.TitleData["Manifest"] = """[{"DataName":"EggDefs","Version":2},{"DataName":"ChestDefs","Version":2}]""";
        Assert.True(Retrieve());
        Assert.Equal("EggDefs Manifest", _backEnd.Asked[^1]);

        Restart();
        SetVersions(new() { ["EggDefs"] = 2, ["ChestDefs"] = 2 });
        Assert.True(Retrieve());
        // ChestDefs was not fetched last time, so its cached version must still be 1. Had the
        // manager taken over the 2 from the fetched Manifest, the new table would be missed here.
        Assert.Equal("ChestDefs Manifest", _backEnd.Asked[^1]);
    }

    /// <summary>
    /// Some rows have cells or members of the wrong type, some lack an id, and the skill with id 1
    /// repeats one that the table already has.
    /// </summary>
    [Theory]
    [InlineData("EggDefs", "four,Egg\n")]
    [InlineData("EggDefs", "9,Egg,1,2,3,4,5,6,7,8,9\n")]
    [InlineData("MonsterDefs", "Quillurk,1\n")]
    [InlineData("MonsterDefs", "Without an id\n")]
    [InlineData("GrowthCurves", "many\n")]
    [InlineData("SkillDefs", """{"id":1}""")]
    [InlineData("SkillDefs", "null")]
    [InlineData("SkillDefs", """{"id":9999,"castType":"Whistle"}""")]
    [InlineData("SkillDefs", """{"id":9999,"ai":{"tags":5}}""")]
    [InlineData("BuffDefs", """{"icon":1}""")]
    public void ARowThatCannotBeUsedIsSkippedWithOneLineInTheLog(string table, string row)
    {
        var text = DataUtils.DecompressIfNeeded(Tables[table]);
        // JSON tables end with a bracket, so the row goes in before it: [a] becomes [a,null]. The
        // others are lines of text and get the row at the end.
        _backEnd.TitleData[table] = text.EndsWith(']') ? $"{text[..^1]},{row}]" : text + row;

        Assert.True(Retrieve());

        Assert.Single(Logged, line => line.Contains($"[{table}] Entry"));
        var content = new GameContent();
        // Counts equal to the game's own content show that neither the bad row came in nor a good
        // one was lost with it.
        Assert.Equal(
            (content.Monsters.Count, content.Eggs.Count, content.Skills.Count, content.Buffs.Count),
            (_data.MonsterDefs.Count, _data.EggDefs.Count, _data.SkillDefs.Count, _data.BuffDefs.Count));
    }

    /// <summary>
    /// None of these texts yields a usable row, and on a first start there is no older table to
    /// fall back on, so the retrieval fails.
    /// </summary>
    [Theory]
    [InlineData("EggDefs", "id,Name\nfour,Egg")]
    [InlineData("MonsterDefs", "name\nWithout an id")]
    [InlineData("MonsterEvolutions", "evoLevel\n3")]
    [InlineData("SkillDefs", "[null]")]
    [InlineData("SkillDefs", """[{"id":1,"ai":{"tags":5}}]""")]
    [InlineData("BuffDefs", """[{"icon":1}]""")]
    [InlineData("SkillDefs", "[]")]
    [InlineData("EggDefs", "")]
    [InlineData("MonsterDefs", "monsterRaceID,name\n")]
    [InlineData("EggDefs", "5\n6")]
    [InlineData("EggDefs", null)]
    [InlineData("GrowthCurves", "")]
    [InlineData("GrowthCurves", "level,hp\n")]
    public void ADamagedTableIsFetchedAgainAtTheNextStart(string table, string? text)
    {
        _backEnd.TitleData[table] = text!;
        Assert.False(Retrieve());
        _backEnd.TitleData[table] = Tables[table];
        Restart();
        // The version is still 1, so this succeeds only if the damaged text was not cached as
        // version 1.
        Assert.True(Retrieve());
    }

    [Theory]
    [InlineData("MonsterDefs", "")]
    [InlineData("EggDefs", "id;Name;Sprite\n1;Egg;Egg_01")]
    [InlineData("SkillDefs", """[{"id":1,"name":"Sc""")]
    [InlineData("GrowthCurves", "level,hp\nx,y")]
    public void WhoHasAGoodTablePlaysOnWithItUntilADamagedOneIsMended(string table, string damaged)
    {
        Assert.True(Retrieve());
        var (races, eggs) = (_data.MonsterDefs.Count, _data.EggDefs.Count);
        SetVersions(new() { [table] = 2 });
        _backEnd.TitleData[table] = damaged;

        // Unlike on a first start, this succeeds, because the good version 1 is still there.
        Assert.True(Retrieve());
        Assert.Equal((races, eggs), (_data.MonsterDefs.Count, _data.EggDefs.Count));
        Restart();
        // After a restart the good table comes from the cache, which the damaged text must not
        // have replaced.
        Assert.True(Retrieve());
        Assert.Equal((races, eggs), (_data.MonsterDefs.Count, _data.EggDefs.Count));

        _backEnd.TitleData[table] = Tables[table];
        Assert.True(Retrieve());
        // Version 2 is asked for each time until a good text arrives: twice damaged, once mended.
        // Only then is it noted, so the last Retrieve adds nothing to the four requests.
        Assert.Equal([.. Enumerable.Repeat($"{table} Manifest", 3)], _backEnd.Asked[1..]);
        Assert.True(Retrieve());
        Assert.Equal(4, _backEnd.Asked.Count);
    }

    [Theory]
    [InlineData("")]
    [InlineData("""{"Version":3}""")]
    public void AnEntryAmongTheVersionsThatNamesNoTableIsSkipped(string entry)
    {
        // The entry goes between each pair of neighbours in the record's list. An empty one turns
        // },{ into },,{ and so leaves a gap between two commas.
        _backEnd.RecordTitleData["Manifest"] = _backEnd.RecordTitleData["Manifest"].Replace("},{", $"}},{entry},{{");
        Assert.True(Retrieve());
        Assert.NotEmpty(_data.MonsterDefs);
    }

    [Fact]
    public void AGameWithoutSomeGoodsAndRewardsStarts()
    {
        // Only the header line is left. These three tables may be empty, whereas MonsterDefs with
        // nothing but a header counts as damaged.
        foreach (var table in new[] { "BundleDefs", "MonsterEvolutions", "SeasonEndDefs" })
            _backEnd.TitleData[table] = DataUtils.DecompressIfNeeded(Tables[table]).Split('\n')[0];
        Assert.True(Retrieve());
        Assert.Empty(_data.BundleDefs);
    }

    [Fact]
    public void ATableThatDidNotComeIsFetchedAtTheNextStart()
    {
        Assert.True(Retrieve());
        Restart();
        SetVersions(new() { ["EggDefs"] = 2, ["ChestDefs"] = 2 });
        // The mock leaves out names it does not know, so the answer brings ChestDefs without
        // EggDefs and still counts as a success.
        _backEnd.TitleData.Remove("EggDefs");
        Assert.True(Retrieve());
        Restart();
        Assert.True(Retrieve());
        // ChestDefs was noted at version 2 and is not asked for again; EggDefs kept its old
        // version and is.
        Assert.Equal("EggDefs Manifest", _backEnd.Asked[^1]);
    }

    /// <summary>The game would store what it made of such a record, like teams without monsters.</summary>
    [Theory]
    [InlineData(nameof(GetPlayerCombinedInfoResultData.UserInventory))]
    [InlineData(nameof(GetPlayerCombinedInfoResultData.UserData))]
    [InlineData(nameof(GetPlayerCombinedInfoResultData.UserReadOnlyData))]
    [InlineData(nameof(GetPlayerCombinedInfoResultData.UserInventory), nameof(GetPlayerCombinedInfoResultData.UserReadOnlyData))]
    [InlineData(nameof(GetPlayerCombinedInfoResultData.UserData), nameof(GetPlayerCombinedInfoResultData.UserReadOnlyData))]
    public void ARecordThatLacksAPartAfterTheTutorialIsAnError(params string[] parts)
    {
        // The manager checks the parts that were requested, so the test has to ask for them.
        _data.WillRequestDataEvent += AskForAll;
        // Progress, teams and a monster each show that this is no new player. Two of the cases
        // remove the progress and one of the others, so the remaining one alone must be enough to
        // reject the record.
        _backEnd.Record.UserReadOnlyData![GameConfig.TUTORIAL_PROGRESS_KEY] = new() { Value = "100" };
        _backEnd.Record.UserData!["Teams"] = new() { Value = "[]" };
        _backEnd.Record.UserInventory!.Add(new() { ItemClass = "Monster" });
        // Somebody without money, or who has never fought.
        _backEnd.Record.UserVirtualCurrency = null;
        _backEnd.Record.PlayerStatistics = null;
        Assert.True(Retrieve());

        // The parts are fields, named by the test data, so they are cleared through reflection.
        foreach (var part in parts)
            typeof(GetPlayerCombinedInfoResultData).GetField(part)!.SetValue(_backEnd.Record, null);

        Assert.False(Retrieve());
        _data.WillRequestDataEvent -= AskForAll;
    }

    [Theory]
    [InlineData("5", false)]
    [InlineData(null, false)]
    [InlineData(null, true)]
    public void ARecordMayLackEveryEmptyPartUntilTheTutorialIsOver(string? progress, bool hasGift)
    {
        _data.WillRequestDataEvent += AskForAll;
        var record = _backEnd.Record;
        record.UserReadOnlyData = progress == null ? null : new() { [GameConfig.TUTORIAL_PROGRESS_KEY] = new() { Value = progress } };
        // A chest can be owned before the tutorial is over, so unlike a monster it does not prove
        // that parts are missing.
        record.UserInventory = hasGift ? [new() { ItemClass = "Chest" }] : null;
        record.UserData = null;
        record.UserVirtualCurrency = null;
        record.PlayerStatistics = null;

        Assert.True(Retrieve());
        _data.WillRequestDataEvent -= AskForAll;
    }

    /// <summary>
    /// The border lies between 17 and 18: from 18 on, a player whose inventory is empty is taken
    /// for an error.
    /// </summary>
    [Theory]
    [InlineData("100", false)]
    [InlineData("18", false)]
    [InlineData("17", true)]
    public void OnlyAPupilMayOwnNothing(string progress, bool succeeds)
    {
        _data.WillRequestDataEvent += AskForItems;
        _backEnd.Record.UserReadOnlyData![GameConfig.TUTORIAL_PROGRESS_KEY] = new() { Value = progress };

        Assert.Equal(succeeds, Retrieve());
        _data.WillRequestDataEvent -= AskForItems;

        static void AskForItems(GetPlayerCombinedInfoRequestParams request) => request.GetUserInventory = true;
    }

    [Theory]
    [InlineData("null")]
    [InlineData("{\"MonsterDefs\":")]
    [InlineData("[1,2]")]
    public void ADamagedCacheCountsAsEmpty(string cache)
    {
        // The file is written before the first Retrieve of this test, which then has to fetch
        // everything as if there were no cache.
        Files.WriteText(Path.Combine(Files.DataFolder, "TitleData"), cache);
        Assert.True(Retrieve());
    }

    [Fact]
    public void AFailedFetchLeavesTheCachedTablesInUse()
    {
        Assert.True(Retrieve());
        Restart();
        SetVersions(new() { ["EggDefs"] = 2 });
        _backEnd.Fails = true;
        // The cached version 1 of EggDefs serves, so the failure does not stop the start.
        Assert.True(Retrieve());
        _backEnd.Fails = false;
        Restart();
        Assert.True(Retrieve());
        // The failed fetch must not have noted version 2, or this request would be missing.
        Assert.Equal("EggDefs Manifest", _backEnd.Asked[^1]);
    }

    [Fact]
    public void RacesThatAreOffAreGoneEverywhere()
    {
        _backEnd.TitleData["MonsterDefs"] = "name,monsterRaceID,disabled\nOne,1,0\nTwo,2,1\nThree,3,0";
        // Race 2 is disabled, which takes away the evolution into it (1 to 2) as well as the one
        // out of it (2 to 3). Only 1 to 3 is left.
        _backEnd.TitleData["MonsterEvolutions"] = "monsterRaceID,evoMonsterRaceID\n1,2\n2,3\n1,3";
        Assert.True(Retrieve());
        Assert.Equal(["1", "3"], _data.MonsterDefs.Keys);
        Assert.Equal("3", Assert.Single(_data.MonsterEvolutionDefs).evoMonsterRaceID);
    }

    [Fact]
    public void RemoteSettingsThatDoNotReadKeepTheOldOnesOrCountAsZero()
    {
        // GameConfig is static, so values that this test changes would outlast it. The ones that
        // change are put back at the end.
        var pings = GameConfig.PING_COUNT_PER_REGION;
        var timeout = GameConfig.GAME_SERVER_CONN_TIMEOUT;
        var regions = GameConfig.REGION_DEFS;
        _backEnd.RecordTitleData["Config"] = """
            {"matchmakerIP":"http://here","PING_COUNT_PER_REGION":"abc","GAME_SERVER_CONN_TIMEOUT":"abc","SYSTEM_STATUS":null,
             "GAMEPLAY_CONFIG":{"TOTAL_CHANGE_TIME":1.5},"REGION_DEFS":"no list","SOCIAL_PING_TIMEOUT":"2.5"}
            """;
        Assert.True(Retrieve());
        // The same unreadable text has two outcomes: the ping count becomes 0, while the timeout
        // keeps its former value.
        Assert.Equal((0u, timeout), (GameConfig.PING_COUNT_PER_REGION, GameConfig.GAME_SERVER_CONN_TIMEOUT));
        // One value is nested in GAMEPLAY_CONFIG and the other is a number written as text; both
        // are read.
        Assert.Equal((1.5f, 2.5f), (GameConfig.TOTAL_CHANGE_TIME, GameConfig.SOCIAL_PING_TIMEOUT));
        // The missing social server becomes an empty string with a line in the log, and a null
        // status reads as OK.
        Assert.Equal(
            ("http://here", "", "OK"),
            (GameConfig.MATCHMAKING_SERVICE_ADDRESS, GameConfig.SOCIAL_SERVER_IP, GameConfig.SYSTEM_STATUS));
        Assert.Same(regions, GameConfig.REGION_DEFS);
        Assert.Contains(Logged, line => line.Contains("socialServerIP not found"));
        GameConfig.PING_COUNT_PER_REGION = pings;
        GameConfig.TOTAL_CHANGE_TIME = 2.2f;
        GameConfig.SOCIAL_PING_TIMEOUT = 5;
    }

    [Theory]
    [InlineData("{\"matchmakerIP\":")]
    [InlineData("{}")]
    [InlineData("")]
    [InlineData(null)]
    public void TheLastGoodConfigurationServesUntilADamagedOneIsMended(string? damaged)
    {
        StartWith(_backEnd.RecordTitleData["Config"]);
        StartWith(damaged);
        // The damaged text gives no addresses, so these come from the configuration that the
        // previous start stored.
        Assert.Equal(("http://here", "there"), (GameConfig.MATCHMAKING_SERVICE_ADDRESS, GameConfig.SOCIAL_SERVER_IP));

        StartWith("""{"matchmakerIP":"http://mended","socialServerIP":"there"}""");
        StartWith(damaged);
        // A good configuration replaces the stored one, so the fallback is the latest good one and
        // not the first.
        Assert.Equal("http://mended", GameConfig.MATCHMAKING_SERVICE_ADDRESS);

        // Another back end's servers are others, too.
        GameConfig.PLAYFAB_SERVICE_ADDRESS = "http://elsewhere";
        StartWith(damaged);
        // The stored configuration belongs to the former address and must not be used here, which
        // leaves the matchmaker empty.
        Assert.Equal("", GameConfig.MATCHMAKING_SERVICE_ADDRESS);

        void StartWith(string? config)
        {
            // Removing the key first keeps null, meaning no Config at all, apart from an empty
            // text.
            _backEnd.RecordTitleData.Remove("Config");
            if (config != null)
                _backEnd.RecordTitleData["Config"] = config;
            // What another process knows.
            new GameDataManager().ClientStartRequestingData((success, _) => Assert.True(success));
        }
    }

    [Fact]
    public void TheCatalogueIsFetchedOncePerVersion()
    {
        _backEnd.TitleData["CatalogManifest"] = "12";
        Assert.True(RetrieveCatalog());
        Assert.True(RetrieveCatalog());
        // Just the catalogue is counted, since the version may be asked for on each call.
        Assert.Single(_backEnd.Asked, "catalogue");
        _backEnd.TitleData["CatalogManifest"] = "13";
        Assert.True(RetrieveCatalog());
        Assert.Equal(2, _backEnd.Asked.Count(call => call == "catalogue"));
        Assert.Equal("Egg_1", Assert.Single(_data.Catalog).ItemId);
        _backEnd.Fails = true;
        // A failure is reported even though the catalogue fetched before is still in memory.
        Assert.False(RetrieveCatalog());
    }

    private static void AskForAll(GetPlayerCombinedInfoRequestParams request) => request.GetUserInventory = request.GetUserData
        = request.GetUserReadOnlyData = request.GetUserVirtualCurrency = request.GetPlayerStatistics = true;

    /// <summary>
    /// The record's copy tells the manager which versions exist, and the other is what it gets
    /// along with the tables. The list is replaced as a whole, so tables left out of the argument
    /// are no longer listed.
    /// </summary>
    private void SetVersions(Dictionary<string, int> versions) => _backEnd.RecordTitleData["Manifest"] = _backEnd.TitleData["Manifest"] =
        Json.Write(versions.Select(entry => new ManifestEntry { DataName = entry.Key, Version = entry.Value }));

    /// <summary>A new process has the cache file but no tables.</summary>
    private void Restart() => _data.ForgetTables();

    private bool Retrieve()
    {
        var answers = new List<bool>();
        _data.ClientStartRequestingData((success, _) => answers.Add(success));
        // The mock answers at once, so the result is there when the call returns. Single also
        // fails if the callback runs twice or not at all.
        return Assert.Single(answers);
    }

    private bool RetrieveCatalog()
    {
        var answers = new List<bool>();
        _data.RetrieveCatalog(answers.Add);
        return Assert.Single(answers);
    }
}
