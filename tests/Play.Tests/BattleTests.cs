using MonsterFive.Gallery;
using MonsterFive.LocalServers;

namespace MonsterFive.Play.Tests;

/// <summary>Whole games without a window fight against real servers, each in a process of its own.</summary>
public sealed class BattleTests
{
    private const string Speed = "20";

    [Theory]
    [InlineData("true")]
    [InlineData("false", "no-bots")]
    [InlineData("false", "friend")]
    public async Task EveryBattleEndsWithASavedReward(string onlyBots, params string[] options)
    {
        using var folder = new TemporaryFolder();
        using var servers = await RunningServers.Start(
            "--ports", "any", "--speed", Speed, "--only-bots", onlyBots, "--start-progress", NewPlayers.TutorialDone, "--data", folder.Path);
        var clients = Enumerable.Range(0, 2).Select(_ => Soak.StartClient("2", Speed, servers.Ports, options)).ToArray();
        foreach (var client in clients)
        {
            Assert.Equal("2 rounds, 2 battles finished, 0 stuck, 0 errors", await client.FirstLine);
            client.Dispose();
        }
        Assert.True(servers.Child!.WaitForExit(TimeSpan.FromSeconds(10)));
    }
}
