using Microsoft.Data.Sqlite;

namespace MonsterFive.LocalServers;

/// <summary>Everything the servers know about players, in one SQLite file.</summary>
public sealed partial class Store : IDisposable
{
    private const string WriteAheadSuffix = "-wal";
    private const string SharedMemorySuffix = "-shm";

    private readonly Lock _lock = new();
    private readonly SqliteConnection _connection;

    /// <summary>Opens the file or makes it, unchecked. The servers' own store comes from <see cref="OpenWithBackup"/>.</summary>
    public Store(string path)
    {
        _connection = Connect(path);
        try
        {
            Execute("PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL;" + Schema);
        }
        catch
        {
            _connection.Dispose();
            throw;
        }
    }

    /// <summary>Runs the work in a transaction: when this returns, all of it is on the disk; after an exception, nothing is.</summary>
    public T Run<T>(Func<StoreTransaction, T> work)
    {
        lock (_lock)
        {
            using var transaction = _connection.BeginTransaction();
            var result = work(new StoreTransaction(transaction));
            transaction.Commit();
            return result;
        }
    }

    public void Run(Action<StoreTransaction> work) => Run(transaction =>
    {
        work(transaction);
        return true;
    });

    public void Dispose()
    {
        lock (_lock)
        {
            if (_path != null && IsSound())
                WriteBackup(isNewRun: false);
            _path = null;
            _connection.Dispose();
        }
    }

    private void Execute(string sql)
    {
        using var command = _connection.CreateCommand();
        command.CommandText = sql;
        command.ExecuteNonQuery();
    }

    private static SqliteConnection Connect(string path)
    {
        var connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ToString());
        connection.CreateCollation("ANYCASE", StringComparer.OrdinalIgnoreCase.Compare);
        connection.Open();
        RestrictToOwner(path);
        return connection;
    }

    /// <summary>The store holds addresses and password hashes. The files that SQLite makes beside it later take its mode.</summary>
    private static void RestrictToOwner(string path)
    {
        if (OperatingSystem.IsWindows())
            return;
        string[] files = [path, path + WriteAheadSuffix, path + SharedMemorySuffix];
        foreach (var file in files.Where(File.Exists))
            File.SetUnixFileMode(file, UnixFileMode.UserRead | UnixFileMode.UserWrite);
    }
}
