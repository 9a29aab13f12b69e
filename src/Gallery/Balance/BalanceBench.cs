using MonsterFive.Engine;
using MonsterFive.LocalServers;

namespace MonsterFive.Gallery;

/// <summary>How often lines, skills and evolved forms of one level win, bot against bot.</summary>
public sealed class BalanceBench(int level) : IBench
{
    /// <summary>Enough for a standard error of 1.6 points.</summary>
    private const int Battles = 1000;

    private const int MaxSkillWinRate = 65;

    public string Name => "balance";

    private static GameDataManager Data => GameDataManager.Instance;

    public IEnumerable<Figure> Measure()
    {
        using var folder = new ScratchFolder();
        GameTables.Load();
        using var battles = new BotBattles(seed: level);
        var races = BotBattles.GetRaces(level);
        foreach (var race in races)
            yield return new($"level {level}: five {GetName(race)} win", battles.GetWinRate(Battles, race, level), "%", 60) { Minimum = 40 };
        yield return new($"level {level}: out of time", 100.0 * battles.TimedOut / battles.Played, "%", 2);
        foreach (var figure in MeasureFinalForms(battles, races))
            yield return figure;
        foreach (var figure in MeasureSkills(battles, races))
            yield return figure;
    }

    private IEnumerable<Figure> MeasureFinalForms(BotBattles battles, string[] races) =>
        from pair in Data.GetAllNonEvolvedMonsters()!.Select(first => first.monsterRaceID).Zip(races)
        where pair.First != pair.Second && pair.Second == BattleTeams.Evolve(pair.First, int.MaxValue)
        let winRate = battles.GetWinRate(Battles, pair.Second, level, enemyRace: pair.First)
        select new Figure($"level {level}: {GetName(pair.Second)} beats {GetName(pair.First)}", winRate, "%", 68) { Minimum = 58 };

    /// <summary>The strongest skill, and every other that is too strong.</summary>
    private IEnumerable<Figure> MeasureSkills(BotBattles battles, string[] races)
    {
        var figures =
            from race in races
            from skill in BotMonsters.GetLearnableSkills(race, level)
            let winRate = Screening.Measure(count => battles.GetWinRate(count, race, level, skill), MaxSkillWinRate, Battles)
            orderby winRate descending
            select new Figure($"level {level}: {GetName(race)} with {skill.name}", winRate, "%", MaxSkillWinRate);
        return figures.Where((figure, rank) => rank == 0 || !figure.IsOk);
    }

    private static string GetName(string race) => Data.MonsterDefs[race].name;
}
