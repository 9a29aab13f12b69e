using Microsoft.Data.Sqlite;
using MonsterFive.Engine;

namespace MonsterFive.LocalServers;

/// <summary>Everything the servers know about players, in one SQLite file.</summary>
public sealed partial class Store : IDisposable
{
    private const int Corrupt = 11;
    private const int NotADatabase = 26;

    /// <summary>Ends the name of the file with the latest transactions.</summary>
    private const string WriteAhead = "-wal";

    private readonly Lock _lock = new();
    private readonly SqliteConnection _connection;

    /// <summary>Opens the file or makes it. A damaged one is set aside, and a new one takes its place.</summary>
    public Store(string path)
    {
        try
        {
            _connection = Open(path);
        }
        catch (SqliteException exception) when (exception.SqliteErrorCode is Corrupt or NotADatabase)
        {
            var aside = Files.SetAside(path);
            Log.Error("[Store] {0} is damaged and was kept as {1}", path, aside);
            if (File.Exists(path + WriteAhead))
                File.Move(path + WriteAhead, aside + WriteAhead, overwrite: true);
            _connection = Open(path);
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

    public void Dispose() => _connection.Dispose();

    private static SqliteConnection Open(string path)
    {
        var connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ToString());
        try
        {
            connection.CreateCollation("ANYCASE", StringComparer.OrdinalIgnoreCase.Compare);
            connection.Open();
            using var command = connection.CreateCommand();
            command.CommandText = "PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL;" + Schema;
            command.ExecuteNonQuery();
            return connection;
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }
}
