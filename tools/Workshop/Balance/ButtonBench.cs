using MonsterFive.LocalServers;

namespace MonsterFive.Workshop;

/// <summary>
/// How far a player gets who never thinks, but has found the best button: each monster has the one attack that wins most for it, all points
/// in that, and nothing else is pressed but the turbo, where that helps.
/// </summary>
public sealed class ButtonBench(int level) : StrategyBench("buttons", level)
{
    protected override IEnumerable<Figure> Measure(BotBattles battles)
    {
        var buttons = Races.ToDictionary(
            race => race, race => FindBest(GetButtons(race), (button, count) => GetWinRate(battles, race, button, count)));
        return [.. SelectStrongest([.. MeasureAlike(battles, buttons)]), .. MeasureMixed(battles, buttons)];
    }

    private IEnumerable<Figure> MeasureAlike(BotBattles battles, Dictionary<string, Button> buttons) =>
        from race in Races
        let turbo = buttons[race].UsesTurbo ? " and the turbo" : ""
        let name = $"five {GetName(race)} with nothing but {buttons[race].Skill.name}{turbo} beat bots"
        select Screen(name, 80, count => GetWinRate(battles, race, buttons[race], count));

    private Figure[] MeasureMixed(BotBattles battles, Dictionary<string, Button> buttons)
    {
        return
        [
            new("best buttons beat bots", battles.GetWinRate(Battles, CreateMindless, battles.CreateEqualBot), "%", 65),
            new("best buttons beat thought", battles.GetWinRate(Battles, CreateMindless, _ => CreateThinking()), "%", 40),
            new("thought with the same skills beats bots", battles.GetWinRate(Battles, CreateThinking, battles.CreateEqualBot), "%", 85)
            {
                Minimum = 65,
            },
        ];

        Side CreateMindless() => new(
            CreateTeam(),
            fighter => new OneAttack(fighter, slot: 0) { UsesTurbo = monster => buttons[monster.Data.monsterRaceID].UsesTurbo });

        Side CreateThinking() => new(CreateTeam(), fighter => new Thinker(fighter));

        MonsterTeamInBattle CreateTeam() =>
            DefaultTeams.CreateMixed(Level, battles.Random, monster => DefaultTeams.Prefer(monster, buttons[monster.monsterRaceID].Skill));
    }

    private IEnumerable<Button> GetButtons(string race) =>
        from skill in BotMonsters.GetLearnableSkills(race, Level)
        where !skill.isTurbo && DoesDamage(skill)
        from usesTurbo in new[] { true, false }
        select new Button(skill, usesTurbo);

    private double GetWinRate(BotBattles battles, string race, Button button, int count) => battles.GetWinRate(
        count,
        () => CreateFive(
            race,
            fighter => new OneAttack(fighter, slot: 0) { UsesTurbo = _ => button.UsesTurbo },
            monster => DefaultTeams.Prefer(monster, button.Skill)),
        battles.CreateEqualBot);

    /// <summary>What a monster of a race uses all the time.</summary>
    private sealed record Button(SkillDef Skill, bool UsesTurbo);
}
