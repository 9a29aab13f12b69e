using MonsterFive.LocalServers;

namespace MonsterFive.Workshop;

/// <summary>Players who know one trick, and the thoughtful one.</summary>
public sealed class PlayerBench(int level) : StrategyBench("players", level)
{
    /// <summary>After the academy.</summary>
    private const int NewcomersFame = 115;

    protected override IEnumerable<Figure> Measure(BotBattles battles) =>
    [
        MeasureThinker(battles),
        .. MeasureBest(battles, "one attack and the turbo", [.. GetAttacks(isSpecialised: false)], 65, 40),
        .. MeasureBest(battles, "one attack with all points", [.. GetAttacks(isSpecialised: true)], 65, 40),
        .. MeasureMixed(battles, "whatever lights up first", fighter => new Masher(fighter), 55, 35, minimum: 25),
        .. MeasureMixed(battles, "most damage for its energy", fighter => new BestAttack(fighter), 65, 40),
        .. MeasureBest(battles, "dodging every cast", [.. GetDodges()], 55, 40),
        .. MeasureBeginners(battles),
        .. MeasureFairness(battles),
    ];

    private Figure MeasureThinker(BotBattles battles)
    {
        var winRate = battles.GetWinRate(Battles, () => CreateThinker(battles), battles.CreateEqualBot);
        return new("thought beats bots", winRate, "%", 85) { Minimum = 65 };
    }

    /// <summary>The first battles after the academy, for who has understood nothing and for who only looks for the buttons yet.</summary>
    private Figure[] MeasureBeginners(BotBattles battles)
    {
        if (Level > 1)
            return [];
        var fumbling = GetFirstWinRate(battles, fighter => new Newcomer(fighter, battles.Random) { ReactionTime = 1 });
        var attacking = GetFirstWinRate(battles, fighter => new BestAttack(fighter) { ReactionTime = 1.4f });
        return
        [
            new("any lit skill beats the first bots", fumbling, "%", 65) { Minimum = 40 },
            new("a beginner beats the first bots", attacking, "%", 98) { Minimum = 65 },
        ];
    }

    private double GetFirstWinRate(BotBattles battles, Func<Fighter, Strategy> play) => battles.GetWinRate(Battles,
        () => new(DefaultTeams.CreateNewcomers(battles.Random), play),
        side => battles.CreateBot(side, NewcomersFame));

    private IEnumerable<Figure> MeasureMixed(
        BotBattles battles, string idea, Func<Fighter, Strategy> play, int maxAgainstBots, int maxAgainstThinker, int minimum = 0)
    {
        var againstBots = battles.GetWinRate(Battles, () => CreateMixed(battles, play), battles.CreateEqualBot);
        yield return new($"{idea} beats bots", againstBots, "%", maxAgainstBots) { Minimum = minimum };
        var againstThinker = battles.GetWinRate(Battles, () => CreateMixed(battles, play), _ => CreateThinker(battles));
        yield return new($"{idea} beats thought", againstThinker, "%", maxAgainstThinker);
    }

    private IEnumerable<(string Name, SideFactory Create)> GetAttacks(bool isSpecialised) =>
        from race in Races
        let monster = BotMonsters.Create(race, Level)
        from slot in Enumerable.Range(0, MonsterData.TurboSlot)
        where Data.SkillDefs.TryGetValue(monster.GetSkill(slot), out var skill) && DoesDamage(skill)
        let skill = Data.SkillDefs[monster.GetSkill(slot)]
        let choose = isSpecialised ? Specialise(skill) : null
        select ($"{GetName(race)}, {skill.name}", (SideFactory)(_ => CreateFive(race, fighter => new OneAttack(fighter, slot), choose)));

    private static Action<MonsterData> Specialise(SkillDef skill) => monster => BotMonsters.Specialise(monster, skill.attribute);

    private IEnumerable<(string Name, SideFactory Create)> GetDodges() =>
        from race in Races
        from skill in BotMonsters.GetLearnableSkills(race, Level)
        where skill.HasAITag("dodge")
        select ($"{GetName(race)}, {skill.name}",
            (SideFactory)(_ => CreateFive(race, fighter => new Dodger(fighter), monster => DefaultTeams.Learn(monster, skill))));
}
