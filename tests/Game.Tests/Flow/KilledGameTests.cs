/*
 * Lets a ServerLauncher start the servers as a separate process, drops the client in mid-battle
 * and checks that the servers carry on for as long as they are needed. FightAndEndGame does the
 * common part and hands the caller the process, which the caller has to dispose of. Both launches
 * use the same ServersFolder, so the second can find what the first left.
 */
using System.Diagnostics;
using MonsterFive.Engine;
using MonsterFive.LocalServers;
using MonsterFive.TestKit;

namespace MonsterFive.Game.Tests;

/// <summary>The game ends in the middle of a battle. It has started its servers itself, as at home.</summary>
public sealed class KilledGameTests() : ClientTest(HighSpeed)
{
    private string ServersFolder => Path.Combine(Files.DataFolder, "servers");

    [Fact]
    public void TheNextStartRejoinsTheBattle()
    {
        using var servers = FightAndEndGame();
        // Outside Windows, closing a terminal sends its programs a hang-up signal, which the
        // servers have to survive.
        if (!OperatingSystem.IsWindows())
            CloseTerminal(servers);
        Assert.False(servers.WaitForExit(TimeSpan.FromSeconds(0.7)), "The servers have ended with the game");

        using var launcher = StartServers();
        BeginLaunch();
        RunUntilBattle();

        // No child means that the launcher found the running servers and started none of its own.
        Assert.Null(launcher.Child);
        // They would otherwise outlive the test, as they are built to.
        servers.Kill();
    }

    [Fact]
    public void TheBattleCountsWithoutThePlayerAndThenTheServersEnd()
    {
        using var servers = FightAndEndGame();

        Assert.True(servers.WaitForExit(BusyMachine.Timeout), "The servers have outlived the battle");
        // Opened only once the servers' process has ended, so the file holds their final state.
        using var store = new Store(Path.Combine(ServersFolder, "players.db"));
        var battleToRejoin = store.Run(
            transaction => Accounts.FindByDevice(transaction, Device.UniqueId)!.GetText(GameConfig.RECONNECTION_DATA));
        Assert.Equal("", battleToRejoin);
    }

    /// <summary>Returns the servers' process.</summary>
    private Process FightAndEndGame()
    {
        using var launcher = StartServers();
        Launch();
        StartSearch();
        RunUntilBattle();
        ClientState.Reset();
        // The launcher is disposed of on return, so the caller gets a process handle of its own,
        // found by id.
        return Process.GetProcessById(launcher.Child!.Id);
    }

    private ServerLauncher StartServers() => new(ServerPorts.Read("any"), ServersFolder,
        [.. ScratchServers.LongBattleTimeout, "--speed", $"{HighSpeed}", "--start-progress", NewPlayers.TutorialDone]);

    /// <summary>The signal reaches every program that was started from it.</summary>
    private static void CloseTerminal(Process program)
    {
        using var kill = Process.Start("sh", ["-c", $"kill -HUP {program.Id}"]);
        kill.WaitForExit();
    }
}
