/*
 * Keeps the settings in a dictionary that is read from disk at first use and answers from memory
 * until Reload drops it. A set alters the dictionary, marks it as changed and starts a timer,
 * whose Save writes the whole dictionary as JSON. Access guards the dictionary and both flags,
 * while Writing lets one save run at a time. Save takes Writing first and Access inside it, an
 * order that new code must keep to avoid a deadlock.
 */
using Newtonsoft.Json;

namespace MonsterFive.Engine;

/// <summary>
/// The player's stored settings: integers and texts under one key space, in "preferences.json" of the data folder.
/// Changes are written within a second, and by <see cref="Save"/> at the end.
/// </summary>
public static class Preferences
{
    private static readonly TimeSpan Delay = TimeSpan.FromSeconds(0.5);

    private static readonly Lock Access = new();
    private static readonly Lock Writing = new();

    private static ITimer? _writer;
    private static Dictionary<string, object>? _values;
    private static bool _changed;
    private static bool _scheduled;

    /// <summary>
    /// Catches changes made less than half a second before the end, whose timer would no longer
    /// fire.
    /// </summary>
    static Preferences() => AppDomain.CurrentDomain.ProcessExit += (_, _) => Save();

    /// <summary>Times the writes. Not the game's clock, which may stand still.</summary>
    internal static TimeProvider WriteClock { get; set; } = TimeProvider.System;

    private static string FilePath => Path.Combine(Files.DataFolder, "preferences.json");

    public static bool Has(string key)
    {
        lock (Access)
            return Values().ContainsKey(key);
    }

    /// <summary>
    /// A key that holds a text gives the fallback too, not an error.
    /// </summary>
    public static int GetInt(string key, int fallback = 0) => Get(key) is int number ? number : fallback;

    public static string GetText(string key, string fallback = "") => Get(key) as string ?? fallback;

    public static void SetInt(string key, int value) => Set(key, value);

    public static void SetText(string key, string value) => Set(key, value);

    /// <summary>Writes what has changed, now. A failed write is tried again with the next change.</summary>
    public static void Save()
    {
        lock (Writing)
        {
            string text;
            lock (Access)
            {
                // Cleared even when there is nothing to write, or no later Set would start a timer
                // again.
                _scheduled = false;
                if (!_changed)
                    return;
                _changed = false;
                // The text is made under Access but written after its release, so that reads and
                // sets need not wait for the disk.
                text = Json.Write(_values, indented: true);
            }
            try
            {
                Files.WriteText(FilePath, text);
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                Log.Error("[Preferences] could not write {0}: {1}", FilePath, exception.Message);
                // No timer starts here: the next Set of a differing value does that, or a direct
                // Save writes it.
                lock (Access)
                    _changed = true;
            }
        }
    }

    /// <summary>Writes what has changed and clears the cache, so that the next use reads the file again.</summary>
    public static void Reload()
    {
        Save();
        lock (Access)
            _values = null;
    }

    private static object? Get(string key)
    {
        lock (Access)
            return Values().GetValueOrDefault(key);
    }

    private static void Set(string key, object value)
    {
        lock (Access)
        {
            if (value.Equals(Values().GetValueOrDefault(key)))
                return;
            Values()[key] = value;
            _changed = true;
            // The delay runs from the first change: sets at 0, 0.1 and 0.4 seconds share one write
            // at 0.5.
            if (_scheduled)
                return;
            _scheduled = true;
            _writer?.Dispose();
            _writer = WriteClock.CreateTimer(_ => Save(), null, Delay, Timeout.InfiniteTimeSpan);
        }
    }

    /// <summary>
    /// Call it only while holding Access, since it may fill the cache.
    /// </summary>
    private static Dictionary<string, object> Values() => _values ??= Read();

    private static Dictionary<string, object> Read()
    {
        if (!File.Exists(FilePath))
            return [];
        try
        {
            var values = Json.Read<Dictionary<string, object>>(Files.ReadText(FilePath)) ?? throw new JsonException("the file is empty");
            // Newtonsoft reads whole numbers as long, but GetInt matches only int. A number beyond
            // that range, such as 3000000000, throws here, and the whole file then counts as
            // damaged.
            return values.ToDictionary(each => each.Key, each => each.Value is string ? each.Value : Convert.ToInt32(each.Value));
        }
        catch (Exception exception)
        {
            Log.Error("[Preferences] damaged, {0}: {1}", SetAside(), exception.Message);
            return [];
        }
    }

    private static string SetAside()
    {
        try
        {
            return "kept as " + Files.SetAside(FilePath);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return "and could not be set aside (" + exception.Message + ")";
        }
    }
}
