using System.Runtime.Versioning;
using System.Text.RegularExpressions;
using MonsterFive.Engine;
using NLog;

namespace MonsterFive.Game.Tests;

public class LogRouterTests : GameTest
{
    [Fact]
    public void EveryLineReachesTheFileAndTheConsole()
    {
        File.WriteAllText(LogRouter.FilePath, "an earlier run");
        var router = new LogRouter();
        router.Initialize();
        router.Initialize();

        Log.Info("{0} of {1}", 1, 2);
        Log.Info("raw {0} {");
        Log.Warning("broken {0", 1);
        Log.Write(LogType.Assert, "assertion");
        Log.Exception(new InvalidOperationException("reason"));
        LogManager.Shutdown();

        Assert.Equal(["Log: 1 of 2", "Log: raw {0} {", "Warning: broken {0", "Error: assertion", "Exception: reason"], Logged);
        var lines = File.ReadAllLines(LogRouter.FilePath);
        Assert.Matches(new Regex(@"^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d\.\d{4}\|INFO\|Default\|1 of 2$"), lines[0]);
        Assert.EndsWith("|ERROR|Default|assertion", lines[3]);
        Assert.EndsWith("|ERROR|Default|System.InvalidOperationException: reason", Assert.Single(lines[4..]));
    }

    [Fact]
    [UnsupportedOSPlatform("windows")]
    public void OnlyTheOwnerMayReadTheFileAndTheArchiveThatItBecomes()
    {
        new LogRouter().Initialize();

        for (var megabyte = 0; megabyte < 10; megabyte++)
            Log.Info(new string('x', 1_000_000));
        LogManager.Shutdown();

        var files = Directory.GetFiles(Files.DataFolder, "log*");
        Assert.Equal(2, files.Length);
        Assert.All(files, file => Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file)));
    }

    [Fact]
    public void AnObjectIsLoggedAsJson()
    {
        var router = new LogRouter();
        router.Initialize();

        router.LogJson(LogType.Error, new { Name = "Ada", Wins = 3 });
        LogManager.Shutdown();

        Assert.Equal(["""Log: {"Name":"Ada","Wins":3}"""], Logged.Select(line => line.Replace(", ", ",")));
    }

    [Fact]
    public void StoredSwitchOpensTheFileBeforeTheFirstScene()
    {
        Preferences.SetInt("EnableLogFile", 1);

        GameInitialization.OnBeforeSplashScreen();
        GameInitialization.OnBeforeSceneLoad();
        LogManager.Shutdown();

        Assert.Contains("ReportingManager loaded configuration (metricsGatheringMode=Disabled)", File.ReadAllText(LogRouter.FilePath));
    }
}
