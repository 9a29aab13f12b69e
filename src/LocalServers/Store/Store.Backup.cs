using Microsoft.Data.Sqlite;
using MonsterFive.Engine;

namespace MonsterFive.LocalServers;

/// <summary>The integrity check, and the backup beside the store's file.</summary>
public sealed partial class Store
{
    private const int Corrupt = 11;
    private const int NotADatabase = 26;
    private const string BackupSuffix = ".backup";

    /// <summary>Null for a store that keeps no backup.</summary>
    private string? _backupPath;

    /// <summary>
    /// Opens a checked store that backs itself up now and when it is disposed. A damaged file is set aside; the backup takes its
    /// place, or else a new store.
    /// </summary>
    public static Store OpenWithBackup(string path)
    {
        var backupPath = path + BackupSuffix;
        var isEmpty = new FileInfo(path) is not { Exists: true, Length: > 0 };
        var isLost = isEmpty && File.Exists(backupPath);
        var store = isLost ? null : OpenIfSound(path);
        store ??= Recover(path, backupPath);
        store._backupPath = backupPath;
        store.WriteBackup();
        return store;
    }

    private static Store Recover(string path, string backupPath)
    {
        var damage = File.Exists(path) ? $"is damaged and was kept as {SetAside(path)}" : "is missing";
        if (File.Exists(backupPath))
        {
            Files.WriteBytes(path, Files.ReadBytes(backupPath));
            if (OpenIfSound(path) is { } restored)
            {
                Log.Error("[Store] {0} {1}; its backup takes its place", path, damage);
                return restored;
            }
            Files.SetAside(backupPath);
            File.Delete(path);
        }
        Log.Error("[Store] {0} {1}; without a sound backup, a new store takes its place", path, damage);
        return new(path);
    }

    /// <summary>The write-ahead log goes with its file: it holds the latest transactions, and fits no other.</summary>
    private static string SetAside(string path)
    {
        var aside = Files.SetAside(path);
        if (File.Exists(path + WriteAheadSuffix))
            File.Move(path + WriteAheadSuffix, aside + WriteAheadSuffix, overwrite: true);
        return aside;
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

    /// <summary>A backup that cannot be written leaves the former one, and keeps nobody from playing.</summary>
    private void WriteBackup()
    {
        var temporaryPath = _backupPath + ".tmp";
        try
        {
            File.Delete(temporaryPath);
            using (var copy = Connect(temporaryPath))
                _connection.BackupDatabase(copy);
            File.Move(temporaryPath, _backupPath!, overwrite: true);
        }
        catch (Exception exception) when (exception is SqliteException or IOException or UnauthorizedAccessException)
        {
            Log.Error("[Store] no backup was written: {0}", exception.Message);
        }
    }
}
