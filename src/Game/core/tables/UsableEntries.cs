using MonsterFive.Engine;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace MonsterFive;

/// <summary>Reads lists that others write. An entry that the game can't use is skipped, with one line in the log.</summary>
public static class UsableEntries
{
    /// <summary>What each entry becomes, without those for which this fails.</summary>
    /// <param name="list">The list's name, for the log.</param>
    public static List<TResult> ConvertUsable<T, TResult>(this IEnumerable<T> entries, string list, Func<T, TResult> convert)
    {
        var results = new List<TResult>();
        var number = 0;
        foreach (var entry in entries)
        {
            number++;
            try
            {
                results.Add(convert(entry));
            }
            catch (Exception exception)
            {
                var reason = exception is JsonException ? Json.Describe(exception) : exception.Message;
                Log.Warning("[{0}] Entry {1} can't be used and is skipped: {2}", list, number, reason);
            }
        }
        return results;
    }

    /// <summary>As <see cref="ConvertUsable"/>, for a table. Fails if none of its rows can be used: then the table itself is damaged.</summary>
    public static List<TResult> ConvertRows<T, TResult>(this IReadOnlyCollection<T> rows, string table, Func<T, TResult> convert)
    {
        var results = rows.ConvertUsable(table, convert);
        return results.Count > 0 || rows.Count == 0 ? results : throw new FormatException("None of its rows can be used");
    }

    /// <summary>The entries of a JSON list. Fails for a text that is none.</summary>
    /// <inheritdoc cref="ConvertUsable"/>
    public static List<T> Read<T>(string json, string list) => TryReadAtOnce<T>(json)
        ?? (Json.Read<JArray>(json) ?? throw new FormatException("The list is missing"))
            .ConvertUsable(list, entry => Json.Read<T>(entry) ?? throw new FormatException("It is null"));

    /// <summary>Takes a third of the time. Null if an entry cannot be used.</summary>
    private static List<T>? TryReadAtOnce<T>(string json)
    {
        try
        {
            return Json.Read<List<T>>(json) is { } entries && !entries.Exists(static entry => entry is null) ? entries : null;
        }
        catch (Exception)
        {
            return null;
        }
    }
}
