using MonsterFive.LocalServers;

namespace MonsterFive.Workshop;

/// <summary>How often each line of monsters wins, and an evolved form against the first, bot against bot.</summary>
public sealed class LineBench(int level) : BalanceBench("lines", level)
{
    protected override IEnumerable<Figure> Measure(BotBattles battles)
    {
        foreach (var race in Races)
            yield return new($"five {GetName(race)} win", battles.GetWinRate(Battles, race, Level), "%", 60) { Minimum = 40 };
        yield return new("average battle", battles.AverageTime, "s", 150) { Minimum = 110 };
        yield return new("out of time", 100.0 * battles.TimedOut / battles.Played, "%", 2);
        foreach (var (first, evolved) in Data.GetAllNonEvolvedMonsters()!.Select(first => first.monsterRaceID).Zip(Races))
        {
            if (first == evolved || evolved != BattleTeams.Evolve(first, int.MaxValue))
                continue;
            var winRate = battles.GetWinRate(Battles, evolved, Level, enemyRace: first);
            yield return new($"{GetName(evolved)} beats {GetName(first)}", winRate, "%", 68) { Minimum = 58 };
        }
    }
}
