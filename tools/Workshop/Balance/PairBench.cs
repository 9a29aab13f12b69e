using MonsterFive.LocalServers;

namespace MonsterFive.Workshop;

/// <summary>
/// How far two buttons get that help each other: an attack, and any other skill. Each monster has the pair that wins most for it, and all
/// points in the attack.
/// </summary>
public sealed class PairBench(int level) : StrategyBench("pairs", level)
{
    protected override IEnumerable<Figure> Measure(BotBattles battles)
    {
        var pairs = Races.ToDictionary(race => race, race => FindBest(GetPairs(race), (pair, count) => GetWinRate(battles, race, pair, count)));
        return [.. SelectStrongest([.. MeasureAlike(battles, pairs)]), .. MeasureMixed(battles, pairs)];
    }

    private IEnumerable<Figure> MeasureAlike(BotBattles battles, Dictionary<string, Pair> pairs) =>
        from race in Races
        let name = $"five {GetName(race)} with {pairs[race].Attack.name} and {pairs[race].Help.name} beat bots"
        select Screen(name, 80, count => GetWinRate(battles, race, pairs[race], count));

    private Figure[] MeasureMixed(BotBattles battles, Dictionary<string, Pair> pairs)
    {
        return
        [
            new("best pairs beat bots", battles.GetWinRate(Battles, CreateMindless, battles.CreateEqualBot), "%", 65),
            new("best pairs beat thought", battles.GetWinRate(Battles, CreateMindless, _ => CreateThinking()), "%", 40),
        ];

        Side CreateMindless() => new(CreateTeam(), fighter => new AttackAndHelp(fighter));

        Side CreateThinking() => new(CreateTeam(), fighter => new Thinker(fighter));

        MonsterTeamInBattle CreateTeam() =>
            DefaultTeams.CreateMixed(Level, battles.Random, monster => Prefer(monster, pairs[monster.monsterRaceID]));
    }

    private IEnumerable<Pair> GetPairs(string race)
    {
        var skills = BotMonsters.GetLearnableSkills(race, Level).Where(skill => !skill.isTurbo).ToArray();
        return
            from attack in skills
            where DoesDamage(attack)
            from help in skills
            where help != attack && !help.HasAITag("dodge")
            select new Pair(attack, help);
    }

    private double GetWinRate(BotBattles battles, string race, Pair pair, int count) => battles.GetWinRate(
        count, () => CreateFive(race, fighter => new AttackAndHelp(fighter), monster => Prefer(monster, pair)), battles.CreateEqualBot);

    private static void Prefer(MonsterData monster, Pair pair) => DefaultTeams.Prefer(monster, pair.Attack, pair.Help);

    private sealed record Pair(SkillDef Attack, SkillDef Help);
}
