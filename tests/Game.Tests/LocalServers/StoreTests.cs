using System.Diagnostics;
using System.Runtime.Versioning;
using MonsterFive.LocalServers;

namespace MonsterFive.Game.Tests;

/// <summary>The store's file: damaged, lost, or within other users' reach.</summary>
public sealed class StoreTests : IDisposable
{
    private const int PageSize = 4096;

    private readonly TemporaryFolder _folder = new();
    private readonly LogRecorder _log = new();

    private string StorePath => _folder.File("players.db");

    public void Dispose()
    {
        _log.Dispose();
        _folder.Dispose();
    }

    [Fact]
    public void NoZeroedPageCostsTheAccount()
    {
        PlayOnce();
        var sound = File.ReadAllBytes(StorePath);

        for (var page = 0; page < sound.Length / PageSize; page++)
        {
            var damaged = (byte[])sound.Clone();
            Array.Clear(damaged, page * PageSize, PageSize);
            File.WriteAllBytes(StorePath, damaged);

            Assert.Equal(120, ReadGold());
            Assert.Equal(damaged, File.ReadAllBytes($"{StorePath}.damaged{page + 1}"));
            Assert.Equal(page + 1, _log.Lines.Count);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AnEmptiedOrLostStoreComesBack(bool isLost)
    {
        PlayOnce();
        File.WriteAllBytes(StorePath, []);
        if (isLost)
            File.Delete(StorePath);

        Assert.Equal(120, ReadGold());
        Assert.Single(_log.Lines);
    }

    [Theory]
    [InlineData(null)]
    [InlineData(0)]
    [InlineData(5000)]
    public void WithoutASoundBackupANewStoreServes(int? backupLength)
    {
        File.WriteAllText(StorePath, new string('x', 5000));
        if (backupLength is { } length)
            File.WriteAllText(StorePath + ".backup", new string('x', length));

        Assert.Null(ReadGold());
        Assert.Equal(5000, new FileInfo(StorePath + ".damaged1").Length);
        Assert.Equal(backupLength != null, File.Exists(StorePath + ".backup.damaged1"));
        Assert.Matches("is damaged .* without a sound backup", Assert.Single(_log.Lines));
    }

    /// <summary>SQLite would read the log into whatever lies in its store's place.</summary>
    [Fact]
    public void TheLogOfALostStoreDoesNotSpoilItsBackup()
    {
        PlayOnce();
        byte[] log;
        using (var store = Store.OpenWithBackup(StorePath))
        {
            store.Run(transaction => Accounts.FindByName(transaction, "Ada")!.Earn(Currencies.Gold, 5));
            using var file = Engine.Files.Open(StorePath + "-wal");
            log = new byte[file.Length];
            file.ReadExactly(log);
        }
        File.Delete(StorePath);
        File.WriteAllBytes(StorePath + "-wal", log);

        Assert.Equal(125, ReadGold());
        Assert.Equal(log, File.ReadAllBytes(StorePath + "-wal.damaged1"));
        Assert.Contains("is missing", Assert.Single(_log.Lines));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AnOlderOrEmptyStoreDoesNotReplaceItsBackup(bool isEmpty)
    {
        PlayOnce();
        using (new Store(_folder.File("empty.db"))) { }
        var old = File.ReadAllBytes(isEmpty ? _folder.File("empty.db") : StorePath);
        PlayOnce();
        File.WriteAllBytes(StorePath, old);

        Assert.Equal(240, ReadGold());
        Assert.Equal(old, File.ReadAllBytes(StorePath + ".damaged1"));
        Assert.Contains("is older than its backup", Assert.Single(_log.Lines));
    }

    [Fact]
    public void ADamagedBackupLeavesTheOneBefore()
    {
        PlayOnce();
        ReadGold();
        File.WriteAllText(StorePath, "x");
        File.WriteAllText(StorePath + ".backup", "x");

        Assert.Equal(120, ReadGold());
        Assert.Single(_log.Lines);
    }

    /// <summary>A store that reads them all for each further one is soon too slow for everybody.</summary>
    [Fact]
    public void ManySessionsAndAnswersCostNoTime()
    {
        using var store = new Store(StorePath);
        var player = store.Run(transaction => Accounts.Create(transaction, "Ada").Id);
        store.Run(transaction => transaction.Execute($"""
            WITH RECURSIVE numbers(n) AS (SELECT 1 UNION ALL SELECT n + 1 FROM numbers WHERE n < 200000)
            INSERT INTO script_answers SELECT {player}, n, '', {DateTime.UtcNow} FROM numbers
            """));
        store.Run(transaction => transaction.Execute(
            $"INSERT INTO sessions SELECT CAST(request AS BLOB), player, given FROM script_answers"));

        var waited = Stopwatch.StartNew();
        store.Run(transaction =>
        {
            for (var i = 0; i < 100; i++)
            {
                Accounts.OpenSession(new(transaction, player));
                new PlayerRecord(transaction, player).KeepScriptAnswer($"new {i}", "");
            }
        });

        Assert.InRange(waited.Elapsed.TotalSeconds, 0, 2);
    }

    [Fact]
    [UnsupportedOSPlatform("windows")]
    public void OnlyTheOwnerMayReadTheStore()
    {
        PlayOnce();
        File.SetUnixFileMode(StorePath, File.GetUnixFileMode(StorePath) | UnixFileMode.OtherRead);

        using var store = Store.OpenWithBackup(StorePath);
        store.Run(transaction => Accounts.Create(transaction, "Second"));

        Assert.All(
            Directory.GetFiles(_folder.Path),
            file => Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file)));
    }

    private void PlayOnce()
    {
        using var store = Store.OpenWithBackup(StorePath);
        store.Run(
            transaction => (Accounts.FindByName(transaction, "Ada") ?? Accounts.Create(transaction, "Ada")).Earn(Currencies.Gold, 120));
    }

    private int? ReadGold()
    {
        using var store = Store.OpenWithBackup(StorePath);
        return store.Run(transaction => Accounts.FindByName(transaction, "Ada")?.GetCurrencies()[Currencies.Gold]);
    }
}
