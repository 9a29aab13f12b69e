/*
 * Keeps a player's texts by key in user_data, in two groups told apart by the read_only flag. The
 * overloads without that flag use the read-only group, and the JSON and date helpers go through
 * them, so what they store is ordinary text under its key. Nothing is cached: each call runs in
 * the record's transaction.
 */
using System.Globalization;
using Microsoft.Data.Sqlite;
using MonsterFive.Engine;

namespace MonsterFive.LocalServers;

/// <summary>The player's texts: some the game writes, others it only reads.</summary>
public sealed partial class PlayerRecord
{
    public Dictionary<string, UserDataRecord> GetData(bool readOnly) => transaction.Select(
        $"SELECT key, value, changed FROM user_data WHERE player = {id} AND read_only = {readOnly}",
        row => (Key: row.GetString(0), Record: ReadText(row))).ToDictionary();

    public int CountKeys(bool readOnly) =>
        transaction.Value<int>($"SELECT count(*) FROM user_data WHERE player = {id} AND read_only = {readOnly}");

    /// <summary>Characters of all texts together.</summary>
    public int GetDataLength(bool readOnly) =>
        transaction.Value<int>($"SELECT sum(length(value)) FROM user_data WHERE player = {id} AND read_only = {readOnly}");

    /// <summary>Incremented with every write.</summary>
    public uint GetDataVersion(bool readOnly) =>
        transaction.Value<uint>($"SELECT sum(version) FROM user_data WHERE player = {id} AND read_only = {readOnly}");

    /// <summary>A text that only the servers write; none if there is none yet.</summary>
    public string? GetText(string key) => GetText(key, readOnly: true);

    public string? GetText(string key, bool readOnly) =>
        transaction.Value<string>($"SELECT value FROM user_data WHERE player = {id} AND key = {key} AND read_only = {readOnly}");

    public void SetText(string key, string value) => SetText(key, value, readOnly: true);

    /// <summary>
    /// A first write inserts the row; a later one conflicts with it and changes only value, time
    /// and version. Three writes thus leave the version two above its start.
    /// </summary>
    public void SetText(string key, string value, bool readOnly) => transaction.Execute($"""
        INSERT INTO user_data(player, key, read_only, value, changed) VALUES ({id}, {key}, {readOnly}, {value}, {Clock.UtcNow})
        ON CONFLICT DO UPDATE SET value = excluded.value, changed = excluded.changed, version = version + 1
        """);

    public void RemoveText(string key, bool readOnly) =>
        transaction.Execute($"DELETE FROM user_data WHERE player = {id} AND key = {key} AND read_only = {readOnly}");

    /// <summary>
    /// Missing text and a stored JSON null both give a new T, which is not stored until SetJson is
    /// called.
    /// </summary>
    public T GetJson<T>(string key) where T : class, new() => GetText(key) is { } text ? Json.Read<T>(text) ?? new() : new();

    public void SetJson(string key, object value) => SetText(key, Json.Write(value, withNulls: false));

    /// <summary>
    /// Without RoundtripKind, Parse would turn a text ending in Z into local time. Text that is no
    /// date throws.
    /// </summary>
    public DateTime? GetDate(string key) =>
        GetText(key) is { } text ? DateTime.Parse(text, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind) : null;

    public string SetDate(string key, DateTime date)
    {
        var text = date.ToString("O", CultureInfo.InvariantCulture);
        SetText(key, text);
        return text;
    }

    /// <summary>
    /// The column numbers follow the SELECT in GetData, which reads the key from column 0.
    /// </summary>
    private static UserDataRecord ReadText(SqliteDataReader row) =>
        new() { Value = row.GetString(1), LastUpdated = StoreTransaction.ReadDate(row, 2) };
}
