using MonsterFive.Engine;
using MonsterFive.LocalServers;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>How fast a player who wins half of the battles gets on, by the rules and tables of the servers.</summary>
public sealed class CareerBench : IBench
{
    /// <summary>Chests and eggs hold what chance gives them, so the figures are means of several players.</summary>
    private const int Players = 24;
    private const int Hours = 60;

    public string Name => "balance/career";

    public bool IsTimed => false;

    public IEnumerable<Figure> Measure()
    {
        using var folder = new ScratchFolder();
        GameTables.Load();
        using var store = new Store(":memory:");
        store.Run(NewPlayers.SeedBots);
        var formerTime = Clock.Provider;
        var careers = new Career[Players];
        try
        {
            for (var i = 0; i < Players; i++)
            {
                careers[i] = new Career(store, seed: i);
                careers[i].Play(Hours);
            }
        }
        finally
        {
            Clock.Provider = formerTime;
        }
        foreach (var hour in new[] { 1, 2, 4, 6, 10, 20, 30, 40 })
            yield return new($"level after {hour} h", careers.Average(career => career.Levels[hour]), "", GameConfig.MONSTER_MAXLEVEL);
        yield return new("most battles without anything new", careers.Max(career => career.LongestDrought), "battles", 3);
        yield return new("first final form", Mean(career => career.FirstFinalForm), "h", 6) { Minimum = 4 };
        yield return new("all lines of monsters", Mean(career => career.AllLines), "h", 9) { Minimum = 3 };
        yield return new("five monsters at the last level", Mean(career => career.FiveAtLastLevel), "h", 45) { Minimum = 35 };

        double Mean(Func<Career, double> select) => careers.Average(select);
    }
}
