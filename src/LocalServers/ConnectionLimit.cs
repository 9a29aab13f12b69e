using System.Globalization;

namespace MonsterFive.LocalServers;

/// <summary>
/// How many connections each TCP port takes at once. The process must never use up the files that it may open: the runtime ends it then.
/// </summary>
internal static class ConnectionLimit
{
    private const int Most = 1000;

    /// <summary>For the program itself, its store and its log.</summary>
    private const int OtherFiles = 300;

    public static int PerPort { get; } = Math.Clamp((ReadFileLimit() - OtherFiles) / 2, 10, Most);

    private static int ReadFileLimit()
    {
        const string limits = "/proc/self/limits";
        var line = File.Exists(limits) ? File.ReadLines(limits).FirstOrDefault(line => line.StartsWith("Max open files")) : null;
        return int.TryParse(line?.Split(' ', StringSplitOptions.RemoveEmptyEntries)[3], CultureInfo.InvariantCulture, out var limit)
            ? limit
            : int.MaxValue;
    }
}
