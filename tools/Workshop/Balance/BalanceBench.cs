using MonsterFive.LocalServers;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>Win rates at one level, from simulated battles. The same tables give the same figures.</summary>
public abstract class BalanceBench(string subject, int level) : IBench
{
    /// <summary>Enough for a standard error of 0.6 points. With fewer, chance decides about a figure near its limit.</summary>
    protected const int Battles = 8000;

    public string Name => $"balance/{subject}/{level}";

    public bool IsTimed => false;

    protected static GameDataManager Data => GameDataManager.Instance;

    protected int Level => level;

    protected string[] Races => BotBattles.GetRaces(level);

    public IEnumerable<Figure> Measure()
    {
        using var folder = new ScratchFolder();
        GameTables.Load();
        using var battles = new BotBattles(seed: level);
        foreach (var figure in Measure(battles))
            yield return figure with { Name = $"level {level}: {figure.Name}" };
    }

    protected abstract IEnumerable<Figure> Measure(BotBattles battles);

    /// <summary>Measures a win rate, and stops early when it is surely below its limit.</summary>
    private protected static Figure Screen(string name, int limit, Func<int, double> play) =>
        new(name, Screening.Measure(play, limit, Battles), "%", limit);

    /// <summary>The highest figure, and every other that is too high.</summary>
    protected static IEnumerable<Figure> SelectStrongest(IEnumerable<Figure> figures) =>
        figures.OrderByDescending(figure => figure.Value).Where((figure, rank) => rank == 0 || !figure.IsOk);

    protected static string GetName(string race) => Data.MonsterDefs[race].name;
}
