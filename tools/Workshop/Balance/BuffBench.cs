using MonsterFive.LocalServers;

namespace MonsterFive.Workshop;

/// <summary>Players who never let one buff or debuff end, for every skill that gives one.</summary>
public sealed class BuffBench(int level) : StrategyBench("buffs", level)
{
    protected override IEnumerable<Figure> Measure(BotBattles battles) =>
    [
        .. MeasureBest(battles, "one buff without pause", [.. GetBuffs()], 65, 40),
        .. MeasureFairness(battles),
    ];

    private IEnumerable<(string Name, SideFactory Create)> GetBuffs() =>
        from race in Races
        from skill in BotMonsters.GetLearnableSkills(race, Level)
        where !skill.isTurbo && BuffControllerBase.FindDef(skill.buffName) is { hidden: false }
        select ($"{GetName(race)}, {skill.name}",
            (SideFactory)(_ => CreateFive(race, fighter => new BuffKeeper(fighter, skill), monster => DefaultTeams.Learn(monster, skill))));
}
