using System.Buffers.Binary;
using Microsoft.Data.Sqlite;
using MonsterFive.Engine;

namespace MonsterFive.LocalServers;

/// <summary>The integrity check, and the backups beside the store's file.</summary>
public sealed partial class Store
{
    private const int Corrupt = 11;
    private const int NotADatabase = 26;

    /// <summary>Where a database's file holds its "user_version".</summary>
    private const int NumberOffset = 60;

    /// <summary>One for each of the last runs of the servers, newest first.</summary>
    private static readonly string[] BackupSuffixes = [".backup", ".backup2", ".backup3"];

    /// <summary>Null for a store that keeps no backups.</summary>
    private string? _path;

    /// <summary>
    /// Counts the backups, in the store and in each of them. A store with a lower number than a backup is older than it: its write-ahead
    /// log was lost, or an old copy has taken its place.
    /// </summary>
    private int BackupNumber
    {
        get => Run(transaction => transaction.Value<int>($"PRAGMA user_version"));
        set => Execute($"PRAGMA user_version = {value}");
    }

    /// <summary>Whether anybody but the bots has an account.</summary>
    private bool HasPlayers => Run(transaction => transaction.Value<bool>($"SELECT EXISTS (SELECT 1 FROM players WHERE NOT is_bot)"));

    /// <summary>
    /// Opens a checked store that backs itself up now and when it is disposed. One that is damaged, lost or older than a backup is set
    /// aside, and the newest sound backup takes its place, or else a new store.
    /// </summary>
    public static Store OpenWithBackup(string path)
    {
        var hasBackup = Array.Exists(BackupSuffixes, suffix => File.Exists(path + suffix));
        var store = HasContent(path) ? OpenIfSound(path) : null;
        store = TryRestore(path, store) ?? store ?? StartAnew(path, hasBackup);
        store._path = path;
        store.WriteBackup(isNewRun: true);
        return store;
    }

    /// <summary>Null if no backup is newer than the current store.</summary>
    private static Store? TryRestore(string path, Store? present)
    {
        var number = present is { HasPlayers: true } ? present.BackupNumber : -1;
        var newer = BackupSuffixes
            .Select(suffix => path + suffix)
            .Where(backup => IsReadable(backup) && ReadBackupNumber(backup) > number)
            .OrderByDescending(ReadBackupNumber);
        foreach (var backup in newer.ToArray())
        {
            var copy = path + ".restored";
            File.Copy(backup, copy, overwrite: true);
            if (IsUsableBackup(copy))
            {
                present?.Dispose();
                var fate = SetAside(path, present == null ? "is damaged" : "is older than its backup");
                Log.Error("[Store] {0} {1}; its backup takes its place", path, fate);
                File.Move(copy, path, overwrite: true);
                return new(path);
            }
            File.Delete(copy);
            Files.SetAside(backup);
        }
        return null;
    }

    /// <summary>Logs what was lost, unless there has never been a store.</summary>
    private static Store StartAnew(string path, bool hasBackup)
    {
        if (hasBackup || HasContent(path) || File.Exists(path + WriteAheadSuffix))
            Log.Error("[Store] {0} {1}; without a sound backup, a new store takes its place", path, SetAside(path, "is damaged"));
        return new(path);
    }

    private static bool HasContent(string path) => new FileInfo(path) is { Exists: true, Length: > 0 };

    /// <summary>
    /// Makes room for another store, and answers what has become of this one. The write-ahead log goes too, even if it is all that is
    /// left: SQLite would take it for the other store's.
    /// </summary>
    private static string SetAside(string path, string fault)
    {
        var aside = HasContent(path) ? Files.SetAside(path) : null;
        foreach (var suffix in (string[])[WriteAheadSuffix, SharedMemorySuffix])
        {
            if (!File.Exists(path + suffix))
                continue;
            if (aside == null)
                Files.SetAside(path + suffix);
            else
                File.Move(path + suffix, aside + suffix, overwrite: true);
        }
        return aside == null ? "is missing" : $"{fault} and was kept as {aside}";
    }

    /// <summary>A game that ran as root has left backups that this user may not read.</summary>
    private static bool IsReadable(string path)
    {
        try
        {
            using var file = Files.Open(path);
            return true;
        }
        catch (Exception exception) when (exception is FileNotFoundException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    private static int ReadBackupNumber(string path)
    {
        Span<byte> header = stackalloc byte[NumberOffset + sizeof(int)];
        using var file = Files.Open(path);
        return file.ReadAtLeast(header, header.Length, throwOnEndOfStream: false) < header.Length
            ? 0
            : Math.Max(0, BinaryPrimitives.ReadInt32BigEndian(header[NumberOffset..]));
    }

    private static bool IsUsableBackup(string path)
    {
        using var store = OpenIfSound(path);
        return store is { HasPlayers: true };
    }

    private static Store? OpenIfSound(string path)
    {
        try
        {
            var store = new Store(path);
            if (store.IsSound())
                return store;
            store.Dispose();
            return null;
        }
        catch (SqliteException exception) when (IsDamage(exception))
        {
            return null;
        }
    }

    private static bool IsDamage(SqliteException exception) => exception.SqliteErrorCode is Corrupt or NotADatabase;

    private bool IsSound()
    {
        try
        {
            return Run(transaction => transaction.Value<string>($"PRAGMA integrity_check(1)")) == "ok";
        }
        catch (SqliteException exception) when (IsDamage(exception))
        {
            return false;
        }
    }

    /// <summary>If it cannot be written, the former backups stay, and the game goes on.</summary>
    private void WriteBackup(bool isNewRun)
    {
        var temporaryPath = _path + ".tmp";
        try
        {
            if (!HasPlayers)
                return;
            BackupNumber++;
            File.Delete(temporaryPath);
            using (var copy = Connect(temporaryPath))
                _connection.BackupDatabase(copy);
            if (isNewRun)
                MakeRoomForBackup();
            File.Move(temporaryPath, _path + BackupSuffixes[0], overwrite: true);
        }
        catch (Exception exception) when (exception is SqliteException or IOException or UnauthorizedAccessException)
        {
            Log.Error("[Store] no backup was written: {0}", exception.Message);
        }
    }

    private void MakeRoomForBackup()
    {
        for (var i = BackupSuffixes.Length - 1; i > 0; i--)
        {
            if (File.Exists(_path + BackupSuffixes[i - 1]))
                File.Move(_path + BackupSuffixes[i - 1], _path + BackupSuffixes[i], overwrite: true);
        }
    }
}
