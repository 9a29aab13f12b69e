/*
 * Kills the local servers in the middle of their work and checks what they have kept. One test
 * lets four players pay in parallel tasks during three restarts and then compares each balance
 * with the number of answers received. Its local functions share the answer queues, the count of
 * interrupted requests and the token that ends the work. The other test compares the table
 * versions from before and after a restart.
 */
using System.Collections.Concurrent;

namespace MonsterFive.Game.Tests;

public class KilledServerTests
{
    private const int Stones = 100_000;

    /// <summary>Players pay while the servers are killed under them, and repeat whatever got no answer.</summary>
    [Fact]
    public async Task EveryRequestIsChargedExactlyOnce()
    {
        using var servers = new TestServers();
        var players = Enumerable.Range(0, 4).Select(_ => servers.LogIn()).ToArray();
        foreach (var player in players)
        {
            player.Own("MonsterSkin_frost");
            player.Change(record => record.Earn(Currencies.RainbowStones, Stones));
        }
        var answers = players.ToDictionary(player => player, _ => new ConcurrentQueue<string>());
        var monsters = players.ToDictionary(player => player, player => player.Find("Monster_1"));
        var lost = 0;
        using var end = new CancellationTokenSource();
        var work = players.Select(player => Task.Run(() => Play(player))).ToArray();

        for (var kills = 0; kills < 3; kills++)
        {
            await Task.Delay(Random.Shared.Next(100, 300));
            servers.KillAndRestart();
        }
        // Cancelling only keeps Play from starting another request. Pay goes on until the current
        // one is answered, so no charge can be missing from the queues when the tasks are done.
        await end.CancelAsync();
        await Task.WhenAll(work);

        Assert.True(lost > 0, "No request was ever interrupted");
        Assert.All(players, player =>
        {
            // Each answer stands for 5 stones paid out of the 3 of a new player and those earned
            // above: 10 answers leave 99,953.
            Assert.Equal(3 + Stones - 5 * answers[player].Count, player.GetCurrency(Currencies.RainbowStones));
            var kept = (string)player.GetRecord()["UserInventory"]![0]!["CustomData"]!["skinGenChroma1"]!;
            Assert.Contains(answers[player].Last(), kept);
        });

        void Play(TestPlayer player)
        {
            while (!end.IsCancellationRequested)
                answers[player].Enqueue(Pay(player, Guid.NewGuid().ToString()));
        }

        string Pay(TestPlayer player, string requestId)
        {
            // Each attempt sends the same requestId. With a new one, a request whose answer alone
            // was lost would be charged twice.
            while (true)
            {
                try
                {
                    var arguments = new { optionIndex = 2, monsterItemId = monsters[player], skinId = "frost" };
                    return (string)player.Run("ReRollSkinColor", arguments, requestId)["message"]!;
                }
                catch (Exception exception) when (exception is HttpRequestException or IOException)
                {
                    Interlocked.Increment(ref lost);
                    Thread.Sleep(10);
                }
            }
        }
    }

    [Fact]
    public void OnlyChangedTablesGetANewVersion()
    {
        using var servers = new TestServers();
        var before = GetVersions();
        // Overwriting the stored hash makes this one table look changed, though its content is the
        // same.
        servers.KillAndRestart(store => store.Execute($"UPDATE title_versions SET hash = {new byte[1]} WHERE name = {"EggDefs"}"));
        var after = GetVersions();

        Assert.Equal(["EggDefs"], DataUtils.DiffManifests(before, after));

        List<ManifestEntry> GetVersions() => Engine.Json.Read<List<ManifestEntry>>(
            (string)servers.LogIn().Call("/Client/GetTitleData", new { Keys = new[] { "Manifest" } })["Data"]!["Manifest"]!)!;
    }
}
