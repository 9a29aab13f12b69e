namespace MonsterFive.Game.Tests;

public class BattleLogTests
{
    [Fact]
    public void LogSurvivesItsTextForm()
    {
        var entry = new BattleLogEntry { timeStamp = new(2026, 5, 1, 13, 2, 3), won = true, opponentName = "Zoë", playerFame = 400 };
        entry.opponentTeam[4] = new() { raceID = 70000, level = 300, hp = 0.5f };
        var log = new PlayerBattleLog();
        log.AddEntry(entry);
        var text = log.Serialize();
        log.Deserialize(text);

        var back = log.entries[1];
        Assert.Equal(
            (entry.timeStamp, true, "", "Zoë", 400),
            (back.timeStamp, back.won, back.opponentID, back.opponentName, back.playerFame));
        Assert.Equal((4464, 44, 0.5f), (back.opponentTeam[4].raceID, back.opponentTeam[4].level, back.opponentTeam[4].hp));
    }

    [Fact]
    public void EmptyLogIsAGzipStreamToo()
    {
        var log = new PlayerBattleLog();
        var text = log.Serialize();
        Assert.StartsWith("H4sI", text);
        log.Deserialize(text);
        Assert.Empty(log.entries);
    }

    [Fact]
    public void OldestEntryMakesRoom()
    {
        var log = new PlayerBattleLog();
        for (var i = 0; i <= PlayerBattleLog.MAX_ENTRIES; i++)
            log.AddEntry(new() { playerFame = i, opponentID = i % 2 == 0 ? "even" : "odd" });
        Assert.Equal((30, 1), (log.entries.Count, log.entries[0].playerFame));
        Assert.Equal(15, log.GetEntriesForPlayer("even").Count);
    }

    [Fact]
    public void DamagedLogKeepsWhatCameBefore()
    {
        using var lines = new LogRecorder();
        var bytes = new MemoryStream();
        using (var gzip = new System.IO.Compression.GZipStream(bytes, System.IO.Compression.CompressionMode.Compress))
        {
            new BattleLogEntry().Serialize(new(gzip));
            gzip.Write([3, 1]);
        }
        var log = new PlayerBattleLog();
        log.Deserialize(Convert.ToBase64String(bytes.ToArray()));
        Assert.Single(log.entries);
        Assert.StartsWith("Error: Error deserializing battle log: ", Assert.Single(lines.Lines));
        Assert.Throws<FormatException>(() => log.Deserialize("no log"));
    }

    [Fact]
    public void TeamIsLoggedWithItsEmptySlots()
    {
        var team = new MonsterTeamInBattle();
        team.SetMonster(1, new() { monsterRaceID = "12", level = 3, curHP = 30, maxHP = 40 });
        var logged = team.GetLogData();
        Assert.Equal([(0, 0f), (12, 0.75f), (0, 0f), (0, 0f), (0, 0f)], logged.Select(monster => (monster.raceID, monster.hp)));
        Assert.Equal(1, new BattleLogEntry { playerTeam = logged }.ResultDiff);
    }
}
