namespace MonsterFive.Engine;

/// <summary>Events for an advertising service. Nobody collects them on a desktop, so each is one log line.</summary>
public static class Attribution
{
    public static void Send(string name, IReadOnlyDictionary<string, string> values) =>
        Log.Info("[Attribution] " + string.Join(" ", values.Select(each => $"{each.Key}={each.Value}").Prepend(name)));
}
