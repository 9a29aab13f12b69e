using System.Globalization;

namespace MonsterFive.Game.Tests;

/// <summary>The faults of the content, one line each: file, row, fault.</summary>
public sealed class ContentFaults
{
    private readonly List<string> _lines = [];

    public void Add(string place, string fault) => _lines.Add($"{place}: {fault}");

    /// <summary>Every row must meet the rule.</summary>
    public void Require<T>(IEnumerable<ContentRow<T>> rows, Func<T, bool> rule, string fault)
    {
        foreach (var row in rows.Where(row => !rule(row.Value)))
            Add(row.Place, fault);
    }

    /// <summary>What a row refers to must be among the known keys. The reference is null for a row that refers to nothing.</summary>
    public void Resolve<T>(IEnumerable<ContentRow<T>> rows, Func<T, object?> reference, string kind, IEnumerable<object> known)
    {
        var keys = known.Select(Text).ToHashSet();
        foreach (var row in rows)
        {
            if (reference(row.Value) is { } key && !keys.Contains(Text(key)))
                Add(row.Place, $"{kind} \"{Text(key)}\" is missing");
        }
    }

    public void Unique<T>(IEnumerable<ContentRow<T>> rows, Func<T, object> key, string kind)
    {
        foreach (var row in rows.GroupBy(row => Text(key(row.Value))).SelectMany(same => same.Skip(1)))
            Add(row.Place, $"{kind} \"{Text(key(row.Value))}\" stands here a second time");
    }

    public void AssertNone() => Assert.True(_lines.Count == 0, "Faults in the content:\n" + string.Join('\n', _lines));

    private static string Text(object key) => Convert.ToString(key, CultureInfo.InvariantCulture)!;
}
