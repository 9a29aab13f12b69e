using MonsterFive.LocalServers;

namespace MonsterFive.Workshop;

/// <summary>
/// How far people get who follow one simple idea, and how far a thoughtful one does. Simple players meet the bots that they would be
/// given, and then the thoughtful player.
/// </summary>
public abstract class StrategyBench(string subject, int level) : BalanceBench(subject, level)
{
    private protected delegate Side SideFactory(BotBattles battles);

    /// <summary>Measures teams that are played alike. Only the best of them count, and those that win too often.</summary>
    private protected IEnumerable<Figure> MeasureBest(
        BotBattles battles,
        string idea,
        IReadOnlyCollection<(string Name, SideFactory Create)> teams,
        int maxAgainstBots,
        int maxAgainstThinker) =>
    [
        .. SelectStrongest(teams.Select(team => Screen($"{idea} beats bots: {team.Name}", maxAgainstBots,
            count => battles.GetWinRate(count, () => team.Create(battles), battles.CreateEqualBot)))),
        .. SelectStrongest(teams.Select(team => Screen($"{idea} beats thought: {team.Name}", maxAgainstThinker,
            count => battles.GetWinRate(count, () => team.Create(battles), _ => CreateThinker(battles))))),
    ];

    /// <summary>The candidate that wins most, found in rounds of more and more battles for fewer and fewer candidates.</summary>
    private protected static T FindBest<T>(IEnumerable<T> candidates, Func<T, int, double> getWinRate)
    {
        foreach (var (battles, kept) in new[] { (20, 12), (100, 3), (400, 1) })
            candidates = [.. candidates.OrderByDescending(candidate => getWinRate(candidate, battles)).Take(kept)];
        return candidates.Single();
    }

    private protected static bool DoesDamage(SkillDef skill) => skill.DoesDamage || skill.HasAITag("doesDamage");

    private protected Side CreateThinker(BotBattles battles) => CreateMixed(battles, fighter => new Thinker(fighter));

    private protected Side CreateMixed(BotBattles battles, Func<Fighter, Strategy> play) =>
        new(DefaultTeams.CreateMixed(Level, battles.Random), play);

    private protected Side CreateFive(string race, Func<Fighter, Strategy> play, Action<MonsterData>? choose = null) =>
        new(DefaultTeams.Create(Enumerable.Repeat(race, MonsterTeamData.MAX_MONSTERS_PER_TEAM), Level, choose), play);

    /// <summary>What no battle may do to a player, whoever plays it.</summary>
    protected static Figure[] MeasureFairness(BotBattles battles) =>
    [
        new("cannot act, out of 10 s", battles.LongestBlock, "s", 4),
        new("hardest blow, of full health", battles.HardestBlow, "%", 95),
    ];
}
