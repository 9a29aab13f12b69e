using Microsoft.Data.Sqlite;
using MonsterFive.Engine;
using MonsterFive.LocalServers;

namespace MonsterFive.Game.Tests;

public sealed class ServerLogTests : GameTest, ILogHandler
{
    private readonly List<string> _lines = [];
    private readonly ServerLog _log;

    public ServerLogTests() => _log = new(this);

    [Fact]
    public void WhatComesWithoutPauseIsWrittenOnceAMinute()
    {
        for (var port = 1; port <= 3; port++)
            Warn(port);
        _log.LogFormat(LogType.Error, null, "{0} failed", "One");
        _log.LogFormat(LogType.Error, null, "{0} failed", "Another");
        Step(seconds: 61);
        Warn(4);

        Assert.Equal(["1 sent junk", "One failed", "Another failed", "4 sent junk (2 more like it before)"], _lines);

        void Warn(int port) => _log.LogFormat(LogType.Warning, null, "{0} sent junk", port);
    }

    /// <summary>Whoever sends such teams chooses the names in them.</summary>
    [Fact]
    public void WarningsAboutAPlayersTeamsCountAsTheSame()
    {
        GameTables.Load();
        Log.Handler = _log;
        foreach (var name in new[] { "Ann", "Ben" })
        {
            var monster = new MonsterData { nickName = name, monsterRaceID = "1", level = 1, learnedSkills = null! };
            foreach (var attribute in Enum.GetValues<MonsterDef.Attribute>())
                monster.attributeLevels[attribute] = new(5);
            UserData.ValidateSkills(monster, assignDefault: false);
            UserData.ValidateAttributeLevels(monster, assignDefault: false);
            new UserData().ParseTeams(new() { ["Teams"] = new() { Value = $"[{{\"{name}\":}}]" } });
        }

        Assert.Equal(3, _lines.Count);
        Assert.Contains("Ann", _lines[0]);
    }

    [Fact]
    public void AFullDiskIsOneLineWithoutAStackTrace()
    {
        for (var request = 0; request < 3; request++)
            _log.LogException(new SqliteException("database or disk is full", errorCode: 13), null);

        Assert.Equal("[Store] nothing can be saved: database or disk is full", Assert.Single(_lines));
    }

    void ILogHandler.LogFormat(LogType type, object? context, string format, params object?[] args) => _lines.Add(
        ConsoleLogHandler.Format(format, args));

    void ILogHandler.LogException(Exception exception, object? context) => _lines.Add(exception.ToString());
}
