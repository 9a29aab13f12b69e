using MonsterFive.LocalServers;

namespace MonsterFive.Workshop;

/// <summary>What a skill is worth to the bots that all have it.</summary>
public sealed class SkillBench(int level) : BalanceBench("skills", level)
{
    protected override IEnumerable<Figure> Measure(BotBattles battles) => SelectStrongest(
        from race in Races
        from skill in BotMonsters.GetLearnableSkills(race, Level)
        select Screen($"{GetName(race)} with {skill.name}", 65, count => battles.GetWinRate(count, race, Level, skill)));
}
