using Microsoft.Data.Sqlite;

namespace MonsterFive.LocalServers;

/// <summary>The database transaction of one request. Every value in a statement's braces is passed as a parameter.</summary>
public sealed class StoreTransaction(SqliteTransaction transaction)
{
    /// <summary>Answers how many rows changed.</summary>
    public int Execute(FormattableString sql)
    {
        using var command = Prepare(sql);
        return command.ExecuteNonQuery();
    }

    public List<T> Select<T>(FormattableString sql, Func<SqliteDataReader, T> read)
    {
        using var command = Prepare(sql);
        using var reader = command.ExecuteReader();
        var rows = new List<T>();
        while (reader.Read())
            rows.Add(read(reader));
        return rows;
    }

    /// <summary>The first value of the first row; the type's default if there is none.</summary>
    public T? Value<T>(FormattableString sql) =>
        Select(sql, row => row.IsDBNull(0) ? default : row.GetFieldValue<T>(0)).FirstOrDefault();

    /// <summary>A date, which the store keeps in UTC.</summary>
    public static DateTime ReadDate(SqliteDataReader row, int column) => DateTime.SpecifyKind(row.GetDateTime(column), DateTimeKind.Utc);

    private SqliteCommand Prepare(FormattableString sql)
    {
        var command = transaction.Connection!.CreateCommand();
        command.Transaction = transaction;
        var names = new object[sql.ArgumentCount];
        for (var i = 0; i < names.Length; i++)
        {
            names[i] = $"$p{i}";
            command.Parameters.AddWithValue($"$p{i}", sql.GetArgument(i) ?? DBNull.Value);
        }
        command.CommandText = string.Format(sql.Format, names);
        return command;
    }
}
