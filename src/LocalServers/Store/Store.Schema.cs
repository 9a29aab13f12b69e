namespace MonsterFive.LocalServers;

public sealed partial class Store
{
    /// <summary>
    /// ANYCASE is no collation of SQLite's own: Connect registers it before this runs. PlayerRecord
    /// inserts by position, so the column order of currencies, statistics and claims matters, and
    /// its ON CONFLICT and INSERT OR IGNORE need their primary keys. UNIQUE still lets many players
    /// have a NULL email.
    /// </summary>
    private const string Schema = """
        CREATE TABLE IF NOT EXISTS players(
            id TEXT PRIMARY KEY,
            name TEXT NOT NULL COLLATE ANYCASE UNIQUE,
            email TEXT COLLATE ANYCASE UNIQUE,
            password TEXT,
            language TEXT,
            is_bot INTEGER NOT NULL);
        CREATE TABLE IF NOT EXISTS devices(hash BLOB PRIMARY KEY, player TEXT NOT NULL);
        CREATE TABLE IF NOT EXISTS sessions(hash BLOB PRIMARY KEY, player TEXT NOT NULL, used TEXT NOT NULL);
        CREATE INDEX IF NOT EXISTS sessions_by_use ON sessions(used);
        CREATE TABLE IF NOT EXISTS items(
            id TEXT PRIMARY KEY,
            player TEXT NOT NULL,
            item_id TEXT NOT NULL,
            class TEXT NOT NULL,
            purchased TEXT NOT NULL,
            custom_data TEXT);
        CREATE INDEX IF NOT EXISTS items_of_player ON items(player);
        CREATE TABLE IF NOT EXISTS currencies(
            player TEXT,
            code TEXT,
            amount INTEGER NOT NULL CHECK (amount >= 0),
            PRIMARY KEY(player, code));
        CREATE TABLE IF NOT EXISTS statistics(player TEXT, name TEXT, value INTEGER NOT NULL, PRIMARY KEY(player, name));
        CREATE INDEX IF NOT EXISTS boards ON statistics(name, value DESC, player);
        CREATE TABLE IF NOT EXISTS user_data(
            player TEXT,
            key TEXT,
            read_only INTEGER,
            value TEXT NOT NULL,
            changed TEXT NOT NULL,
            version INTEGER NOT NULL DEFAULT 1,
            PRIMARY KEY(player, key, read_only));
        CREATE TABLE IF NOT EXISTS title_versions(name TEXT PRIMARY KEY, hash BLOB NOT NULL, version INTEGER NOT NULL);
        CREATE TABLE IF NOT EXISTS friends(player TEXT, friend TEXT, status INTEGER NOT NULL, PRIMARY KEY(player, friend));
        CREATE TABLE IF NOT EXISTS claims(player TEXT, name TEXT, PRIMARY KEY(player, name));
        CREATE TABLE IF NOT EXISTS seasons(id INTEGER PRIMARY KEY, winners TEXT);
        CREATE TABLE IF NOT EXISTS script_answers(
            player TEXT,
            request TEXT,
            answer TEXT NOT NULL,
            given TEXT NOT NULL,
            PRIMARY KEY(player, request));
        CREATE INDEX IF NOT EXISTS script_answers_by_date ON script_answers(given);
        """;
}
